#pragma once

#include "values/numeric_property.h"

#include <algorithm>
#include <cmath>
#include <functional>

namespace values {

/// Follows another property a little in each step, so that a number on screen runs up to its value.
class DelayNumericProperty : public NumericProperty {
public:
    /// Answers what to cover of a gap in one step.
    using Rule = std::function<double(double gap)>;

    /// The target must outlive it.
    DelayNumericProperty(const NumericProperty& target, Rule rule)
        : NumericProperty(target.value())
        , target_(target)
        , rule_(std::move(rule))
    {
    }

    /// It starts where its target stands.
    void reset(std::string_view type = {}) override
    {
        setDefaultValue(target_.value());
        NumericProperty::reset(type);
    }

protected:
    void updateValues() override
    {
        if (const double gap = target_.value() - value(); gap != 0)
            setValue(value() + rule_(gap));
    }

private:
    const NumericProperty& target_;
    Rule rule_;
};

/// Rises by so much at most, and falls at once.
inline DelayNumericProperty::Rule stepUp(double step = 1)
{
    return [step](double gap) { return std::min(gap, step); };
}

/// Covers a part of the gap in each step, and all of a gap below 1.
inline DelayNumericProperty::Rule closeGap(double factor = 9)
{
    return [factor](double gap) { return std::abs(gap) < 1 ? gap : gap / factor; };
}

} // namespace values
