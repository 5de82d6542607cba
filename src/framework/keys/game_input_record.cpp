#include "keys/game_input_record.h"

#include "base/numbers.h"

#include <algorithm>

namespace keys {

namespace {

    constexpr std::pair<const char*, std::uint32_t> XBOX_360_MAPPING[] = {
        { "AXIS_0", GamePad::LEFT_STICK_XAXIS },
        { "AXIS_1", GamePad::LEFT_STICK_YAXIS },
        { "AXIS_2", GamePad::RIGHT_STICK_XAXIS },
        { "AXIS_3", GamePad::RIGHT_STICK_YAXIS },
        { "BUTTON_4", GamePad::BUTTON_A },
        { "BUTTON_5", GamePad::BUTTON_B },
        { "BUTTON_6", GamePad::BUTTON_C },
        { "BUTTON_7", GamePad::BUTTON_D },
        { "BUTTON_8", GamePad::BUTTON_L1 },
        { "BUTTON_9", GamePad::BUTTON_R1 },
        { "BUTTON_10", GamePad::BUTTON_L2 },
        { "BUTTON_11", GamePad::BUTTON_R2 },
        { "BUTTON_12", GamePad::MID_BUTTON_L },
        { "BUTTON_13", GamePad::MID_BUTTON_R },
        { "BUTTON_14", GamePad::BUTTON_L3 },
        { "BUTTON_15", GamePad::BUTTON_R3 },
        { "BUTTON_16", GamePad::PAD_UP },
        { "BUTTON_17", GamePad::PAD_DOWN },
        { "BUTTON_18", GamePad::PAD_LEFT },
        { "BUTTON_19", GamePad::PAD_RIGHT },
    };

} // namespace

std::uint32_t GameInputRecord::getGamePadId(const std::string& controlId) const
{
    return base::toUint32(store().get<double>(controlId).value_or(0));
}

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

bool GameInputRecord::hasMapping() const
{
    const auto& properties = store().properties();
    return std::any_of(properties.begin(), properties.end(), [](const auto& property) { return property.first != GamePad::DEVICE_NAME; });
}

void GameInputRecord::writeStandardMapping()
{
    for (const auto& [controlId, gamePadId] : XBOX_360_MAPPING)
        setProperty(controlId, static_cast<double>(gamePadId));
}

} // namespace keys
