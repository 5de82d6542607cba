#include "values/delay_numeric_property.h"

#include <algorithm>
#include <cmath>

namespace values {

DelayNumericProperty::DelayNumericProperty(
    const NumericProperty& target, Member member, double stepUpPerFrame, double stepDownPerFrame, Limits limits)
    : NumericProperty((target.*member)())
    , target_(target)
    , member_(member)
    , stepUp_(std::abs(stepUpPerFrame))
    , stepDown_(std::abs(stepDownPerFrame))
{
    if (limits == Limits::ofTarget)
        setSubvalues(target.minimum(), target.ceiling(), target.maximum());
}

void DelayNumericProperty::reset(Reset type)
{
    setDefaultValue(targetValue());
    NumericProperty::reset(type);
}

void DelayNumericProperty::updateValues()
{
    if (const double gap = targetValue() - value(); gap != 0)
        setValue(value() + (calculateDelayValue ? calculateDelayValue(gap) : defaultCalculateDelayValue(gap)));
}

double DelayNumericProperty::defaultCalculateDelayValue(double gap) const
{
    return std::clamp(gap, -stepDown_, stepUp_);
}

double DelayFactorNumericProperty::defaultCalculateDelayValue(double gap) const
{
    const bool isFar = gap > 0 ? gap >= approach_.minPosDelayValue : gap <= approach_.minNegDelayValue;
    return isFar ? gap / approach_.delayFactor : gap;
}

} // namespace values
