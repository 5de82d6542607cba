/*
 * Turns the changes of one pad into key presses on a recorder. The constructor subscribes to the
 * manager's changes and then sends the present values of the controls through the same
 * `changeInput`. That method drops small movements and repeats, applies the inversion from the
 * pad's record and picks the key by the control's bits. The two axes of the stick arrive
 * separately, so `stick_` keeps both for `aimStick`.
 */
#include "keys/game_pad_controller.h"

#include "keys/game_input_manager.h"

#include <cmath>

namespace keys {

namespace {

    constexpr double DEAD_ZONE = 0.2;
    constexpr double BUTTON_PRESSED = 0.5;
    constexpr double STICK_DOWN = -0.35;
    constexpr auto PAD = KeyRecorder::Device::pad;

} // namespace

GamePadController::GamePadController(std::string deviceId, KeyRecorder& recorder, const Keys& keys)
    : deviceId_(std::move(deviceId))
    , recorder_(recorder)
    , keys_(keys)
    , change_(
          GameInputManager::currentManager().change.connect([this](const machine::GamePadChange& change) { changeInput(change); }))
{
    if (const machine::GamePad* pad = machine::gamePads().find(deviceId_)) {
        for (const auto& [control, value] : pad->controls)
            changeInput({ deviceId_, control, value });
    }
}

void GamePadController::changeInput(const machine::GamePadChange& change)
{
    const GameInputRecord* record = GameInputManager::currentManager().getRecord(change.padId);
    if (change.padId != deviceId_ || !record)
        return;
    const std::uint32_t bits = record->getGamePadId(change.control);
    double value = std::abs(change.value) < DEAD_ZONE ? 0 : change.value;
    // A control that was not seen before counts as 0, so one at rest neither presses nor releases
    // a key. The value is stored before the inversion, so repeats are compared with the pad's own
    // sign.
    if (std::exchange(values_[change.control], value) == value)
        return; // a stick trembles at rest, and would take the keys away from everybody else
    if (bits & GamePad::INVERT_AXIS)
        value = -value;

    // A control that serves several purposes acts by the first of them.
    if (bits & GamePad::PAD_LEFT)
        buttonChange(keys_.left, value);
    else if (bits & GamePad::PAD_RIGHT)
        buttonChange(keys_.right, value);
    else if (bits & GamePad::PAD_DOWN)
        buttonChange(keys_.down, value);
    else if (bits & GamePad::BUTTON_A)
        buttonChange(keys_.jump, value);
    else if (bits & GamePad::BUTTON_C)
        buttonChange(keys_.attack, value);
    else if (bits & GamePad::LEFT_STICK_XAXIS) {
        stick_.x = value;
        aimStick();
        value > 0 ? recorder_.keyDown(keys_.right, PAD) : recorder_.keyUp(keys_.right);
        value < 0 ? recorder_.keyDown(keys_.left, PAD) : recorder_.keyUp(keys_.left);
    } else if (bits & GamePad::LEFT_STICK_YAXIS) {
        stick_.y = value;
        aimStick();
    }
}

// Down needs a stick that points at least as far down as sideways: (0.3, -0.8) presses the key,
// (0.9, -0.5) releases it, and (0.1, -0.3) changes nothing.
void GamePadController::aimStick()
{
    const bool isSteep = -stick_.y >= std::abs(stick_.x);
    if (isSteep && stick_.y < 0 && stick_.y >= STICK_DOWN)
        return; // between the two thresholds the key stays as it is
    const bool isDown = isSteep && stick_.y < 0;
    // The key is touched only on a change, so moving the stick sideways does not release a down
    // key that the cross holds.
    if (std::exchange(isStickDown_, isDown) != isDown)
        isDown ? recorder_.keyDown(keys_.down, PAD) : recorder_.keyUp(keys_.down);
}

void GamePadController::buttonChange(std::uint32_t keycode, double value)
{
    if (value >= BUTTON_PRESSED)
        recorder_.keyDown(keycode, PAD);
    else
        recorder_.keyUp(keycode);
}

} // namespace keys
