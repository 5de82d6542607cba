#pragma once

#include "values/numeric_property.h"

#include <functional>

namespace values {

/// Follows a number of another property a little in each step, so that a number on screen runs up to its value. It starts
/// where its target stands. The target must outlive it.
class DelayNumericProperty : public NumericProperty {
public:
    enum class Limits {
        none,
        ofTarget
    };
    /// Rises and falls by so much at most.
    explicit DelayNumericProperty(const NumericProperty& target, Member member = &NumericProperty::value, double stepUpPerFrame = 1,
        double stepDownPerFrame = 1, Limits limits = Limits::none);

    /// Rises step by step, and falls at once.
    static DelayNumericProperty createStepUpDelayNumeric(
        const NumericProperty& target, Member member = &NumericProperty::value, double stepUp = 1)
    {
        return DelayNumericProperty(target, member, stepUp, LARGEST, Limits::ofTarget);
    }
    /// Falls step by step, and rises at once.
    static DelayNumericProperty createStepDownDelayNumeric(
        const NumericProperty& target, Member member = &NumericProperty::value, double stepDown = 1)
    {
        return DelayNumericProperty(target, member, LARGEST, stepDown, Limits::ofTarget);
    }
    static DelayNumericProperty createNormalDelayNumeric(
        const NumericProperty& target, Member member = &NumericProperty::value, double step = 1)
    {
        return DelayNumericProperty(target, member, step, step, Limits::ofTarget);
    }

    double targetValue() const { return (target_.*member_)(); }

    /// Tells how much of a gap it covers in one step, in place of its own rule.
    std::function<double(double gap)> calculateDelayValue;

    void reset(Reset type = {}) override;

protected:
    void updateValues() override;
    virtual double defaultCalculateDelayValue(double gap) const;

private:
    const NumericProperty& target_;
    Member member_;
    double stepUp_;
    double stepDown_;
};

/// Covers a part of the gap in each step, and lands once the gap is small.
class DelayFactorNumericProperty : public DelayNumericProperty {
public:
    struct Approach {
        double delayFactor = 9; ///< each step covers one part of so many
        // Gaps between these two are closed at once; NaN stands for all that rise, or all that fall.
        double minPosDelayValue = 0.001;
        double minNegDelayValue = -0.001;
    };
    DelayFactorNumericProperty(const NumericProperty& target, Member member, Approach approach)
        : DelayNumericProperty(target, member)
        , approach_(approach)
    {
    }
    explicit DelayFactorNumericProperty(const NumericProperty& target, Member member = &NumericProperty::value)
        : DelayFactorNumericProperty(target, member, Approach {})
    {
    }

protected:
    double defaultCalculateDelayValue(double gap) const override;

private:
    Approach approach_;
};

} // namespace values
