#include "scripts/vantor_game_pad_controller.h"

#include "keys/game_pad.h"

#include <cmath>
#include <utility>

namespace scripts {

using keys::GamePad;

VantorGamePadController::VantorGamePadController(
    level::Script& script, std::string deviceID, keys::KeyRecorder& recorder, const Keys& keys, InitConnect initConnect)
    : GameInputController(script, std::move(deviceID), recorder, initConnect)
    , keys_(keys)
{
}

bool VantorGamePadController::disconnect()
{
    stick_ = {};
    isStickDown_ = false;
    return GameInputController::disconnect();
}

void VantorGamePadController::onChangeInput(std::uint32_t gamepadId, double value)
{
    // If a control has several purposes, only the first one in this list counts.
    if (gamepadId & GamePad::PAD_LEFT)
        buttonChange(keys_.left, value);
    else if (gamepadId & GamePad::PAD_RIGHT)
        buttonChange(keys_.right, value);
    else if (gamepadId & GamePad::PAD_DOWN)
        buttonChange(keys_.down, value);
    else if (gamepadId & GamePad::BUTTON_A)
        buttonChange(keys_.jump, value);
    else if (gamepadId & GamePad::BUTTON_C)
        buttonChange(keys_.attack, value);
    else if (gamepadId & GamePad::BUTTON_B)
        buttonChange(keys_.answer, value);
    else if (gamepadId & GamePad::LEFT_STICK_XAXIS) {
        stick_.x = value;
        aimStick();
        axisChange(keys_.left, keys_.right, value);
    } else if (gamepadId & GamePad::LEFT_STICK_YAXIS) {
        stick_.y = value;
        aimStick();
    }
}

void VantorGamePadController::aimStick()
{
    constexpr double STICK_DOWN = -0.35;
    const bool isSteep = -stick_.y >= std::abs(stick_.x);
    if (isSteep && stick_.y < 0 && stick_.y >= STICK_DOWN)
        return; // the stick is only slightly down: the key stays as it is
    const bool isDown = isSteep && stick_.y < 0;
    if (std::exchange(isStickDown_, isDown) != isDown)
        buttonChange(keys_.down, isDown);
}

} // namespace scripts
