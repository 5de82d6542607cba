#include "space/interaction.h"

#include "base/log.h"

#include <algorithm>
#include <bit>

namespace space {

BaseInteraction::BaseInteraction(std::uint32_t code, Target target)
    : code_(code)
    , target_(target)
{
    if (target != NONE && !std::has_single_bit(code))
        base::log("[Alert] Not a single bit code for an interaction.");
}

NumericInteraction::NumericInteraction(std::uint32_t code, Target target, double value)
    : BaseInteraction(code, target)
    , NumericProperty(value)
{
}

bool NumericInteraction::perform(values::NumericProperty& property, double lowerLimit, double upperLimit) const
{
    const double before = property.value();
    property.setValue(before + std::clamp(value(), lowerLimit, upperLimit));
    return property.value() != before;
}

} // namespace space
