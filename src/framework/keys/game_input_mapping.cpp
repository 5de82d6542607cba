/*
 * Holds the tables that tie the control ids of known pads to `GamePad` bits, and reads them in
 * both directions. `writeTo` copies a table into a pad's record, where the bits are then looked up
 * by control id. `getControlId` goes the other way, from bits to the first id that fits, so the
 * order of the entries matters when several bits are asked for at once.
 */
#include "keys/game_input_mapping.h"

#include <algorithm>

namespace keys {

namespace {

    using Control = BaseGameInputMapping::Control;

    constexpr Control XBOX_360[] = {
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

    // "AXIS_2" stands for two buttons at once, 16384 | 32768 = 49152, so asking for either
    // `BUTTON_L2` or `BUTTON_R2` finds this axis.
    constexpr Control ROCK_CANDY_XP[] = {
        { "AXIS_0", GamePad::LEFT_STICK_XAXIS },
        { "AXIS_1", GamePad::LEFT_STICK_YAXIS },
        { "AXIS_2", GamePad::BUTTON_L2 | GamePad::BUTTON_R2 },
        { "AXIS_3", GamePad::RIGHT_STICK_XAXIS },
        { "AXIS_4", GamePad::RIGHT_STICK_YAXIS },
        { "BUTTON_5", GamePad::PAD_UP },
        { "BUTTON_6", GamePad::PAD_DOWN },
        { "BUTTON_7", GamePad::PAD_LEFT },
        { "BUTTON_8", GamePad::PAD_RIGHT },
        { "BUTTON_9", GamePad::BUTTON_A },
        { "BUTTON_10", GamePad::BUTTON_B },
        { "BUTTON_11", GamePad::BUTTON_C },
        { "BUTTON_12", GamePad::BUTTON_D },
        { "BUTTON_13", GamePad::BUTTON_L1 },
        { "BUTTON_14", GamePad::BUTTON_R1 },
        { "BUTTON_15", GamePad::MID_BUTTON_L },
        { "BUTTON_16", GamePad::MID_BUTTON_R },
        { "BUTTON_17", GamePad::BUTTON_L3 },
        { "BUTTON_18", GamePad::BUTTON_R3 },
    };

    // Here L2 and R2 are separate axes, and they lie between the two axes of the right stick.
    // "BUTTON_16" and "BUTTON_17" have no entry, so this table gives them no bits.
    constexpr Control PS4[] = {
        { "AXIS_0", GamePad::LEFT_STICK_XAXIS },
        { "AXIS_1", GamePad::LEFT_STICK_YAXIS },
        { "AXIS_2", GamePad::RIGHT_STICK_XAXIS },
        { "AXIS_3", GamePad::BUTTON_L2 },
        { "AXIS_4", GamePad::BUTTON_R2 },
        { "AXIS_5", GamePad::RIGHT_STICK_YAXIS },
        { "BUTTON_6", GamePad::PAD_UP },
        { "BUTTON_7", GamePad::PAD_DOWN },
        { "BUTTON_8", GamePad::PAD_LEFT },
        { "BUTTON_9", GamePad::PAD_RIGHT },
        { "BUTTON_10", GamePad::BUTTON_C },
        { "BUTTON_11", GamePad::BUTTON_A },
        { "BUTTON_12", GamePad::BUTTON_B },
        { "BUTTON_13", GamePad::BUTTON_D },
        { "BUTTON_14", GamePad::BUTTON_L1 },
        { "BUTTON_15", GamePad::BUTTON_R1 },
        { "BUTTON_18", GamePad::MID_BUTTON_L },
        { "BUTTON_19", GamePad::MID_BUTTON_R },
        { "BUTTON_20", GamePad::BUTTON_L3 },
        { "BUTTON_21", GamePad::BUTTON_R3 },
    };

} // namespace

// A `constexpr` variable would by itself be local to this translation unit; the earlier `extern`
// declarations in the header give these external linkage.
constexpr BaseGameInputMapping XBox360Mapping { XBOX_360 };
constexpr BaseGameInputMapping RockCandyMapping_XP { ROCK_CANDY_XP };
constexpr BaseGameInputMapping PS4Mapping { PS4 };

// Entries replace properties of the same id and leave others alone. The bits go in as doubles,
// which hold every 32-bit integer exactly.
void BaseGameInputMapping::writeTo(GameInputRecord& record) const
{
    for (const auto& [id, gamePadId] : controls_)
        record.setProperty(id, static_cast<double>(gamePadId));
}

// In `XBOX_360`, 49152 (L2 and R2) gives "BUTTON_10", because that entry stands before
// "BUTTON_11"; 0 matches nothing.
std::string BaseGameInputMapping::getControlId(std::uint32_t gamePadId) const
{
    const auto control = std::ranges::find_if(controls_, [gamePadId](const Control& control) { return (control.gamePadId & gamePadId) != 0; });
    return control == controls_.end() ? "" : control->id;
}

} // namespace keys
