/*
 * Interprets a pad's stored properties as control bits, one number per control id, beside the
 * pad's name.
 */
#include "keys/game_input_record.h"

#include "base/numbers.h"

#include <algorithm>

namespace keys {

std::uint32_t GameInputRecord::getGamePadId(const std::string& controlId) const
{
    return base::toUint32(store().get<double>(controlId).value_or(0));
}

// An axis stored as 1 | 1048576 = 1048577 is inverted; without an axis bit the inversion bit does
// not count.
bool GameInputRecord::isInverted(const std::string& controlId) const
{
    const std::uint32_t bits = getGamePadId(controlId);
    return (bits & GamePad::AXIS) != 0 && (bits & GamePad::INVERT_AXIS) != 0;
}

std::string GameInputRecord::getControlId(std::uint32_t gamePadId) const
{
    for (const auto& [controlId, value] : store().properties()) {
        if (getGamePadId(controlId) & gamePadId)
            return controlId;
    }
    return " ";
}

// The name alone is no mapping, since it is stored for unknown pads too.
bool GameInputRecord::hasMapping() const
{
    const auto& properties = store().properties();
    return std::any_of(properties.begin(), properties.end(), [](const auto& property) { return property.first != GamePad::DEVICE_NAME; });
}

} // namespace keys
