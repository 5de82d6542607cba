#pragma once

#include "values/numeric_property.h"

#include <functional>

namespace values {

/// Follows a number of another property little by little, so that a number on the screen runs up to its new value. It
/// starts at the value of its target. The target must outlive it.
class DelayNumericProperty : public NumericProperty {
public:
    enum class Limits {
        none,
        ofTarget
    };
    /// Rises and falls by at most these amounts in each step.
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

    /// Returns how much of a gap to cover in one step. If set, it replaces the default rule.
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

/// Covers a part of the gap in each step, and all of it once the gap is small.
class DelayFactorNumericProperty : public DelayNumericProperty {
public:
    struct Approach {
        double delayFactor = 9; ///< each step covers the gap divided by this
        // Gaps between these two limits are closed at once.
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
