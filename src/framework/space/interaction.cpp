/*
 * Checks the codes of plain interactions and adds the limited number of a numeric one to a
 * property.
 */
#include "space/interaction.h"

#include "base/log.h"

#include <bit>

namespace space {

BaseInteraction::BaseInteraction(std::uint32_t code, Target target)
    : IInteraction(code, target)
{
    if (target != NONE && !std::has_single_bit(code))
        base::log("[Alert] Not a single bit code for an interaction.");
}

NumericInteraction::NumericInteraction(std::uint32_t code, Target target, double value)
    : IInteraction(code, target)
    , NumericProperty(value)
{
}

// Passes on only the code, the target and the present value.
NumericInteraction::NumericInteraction(const NumericInteraction& other)
    : NumericInteraction(other.code(), other.target(), other.value())
{
}

double NumericInteraction::valueWithin(double lowerLimit, double upperLimit) const
{
    // With limits of -10 and 20, a value of 30 adds 20. If the limits cross, a value at or below
    // the lower one yields the lower one.
    if (value() <= lowerLimit)
        return lowerLimit;
    return value() >= upperLimit ? upperLimit : value();
}

bool NumericInteraction::perform(values::NumericProperty& property, double lowerLimit, double upperLimit) const
{
    return perform(property, &NumericProperty::value, &NumericProperty::setValue, lowerLimit, upperLimit);
}

} // namespace space
