#include "keys/key_recorder.h"

#include "machine/keyboard.h"
#include "tween/juggler.h"

#include <utility>

namespace keys {

void KeyRecorder::keyDown(std::uint32_t keycode, Device device)
{
    device_ = device;
    Key& key = keys_[keycode];
    if (std::exchange(key.isDown, true))
        return;
    key.isPressed = isConnected_;
    key.pressedAt = tween::mainJuggler().elapsedTime();
}

void KeyRecorder::keyUp(std::uint32_t keycode)
{
    Key& key = keys_[keycode];
    key.isDown = false;
    key.isReleased |= isConnected_;
}

void KeyRecorder::connect()
{
    isConnected_ = true;
}

void KeyRecorder::disconnect()
{
    if (!std::exchange(isConnected_, false))
        return;
    for (auto& [keycode, key] : keys_) {
        key.isPressed = false;
        key.isReleased = key.isDown;
    }
}

const KeyRecorder::Key& KeyRecorder::find(std::uint32_t keycode) const
{
    static const Key unknown;
    const auto found = keys_.find(keycode);
    return found == keys_.end() ? unknown : found->second;
}

bool KeyRecorder::isHoldShorter(std::uint32_t keycode1, std::uint32_t keycode2) const
{
    return isHold(keycode1) && (!isHold(keycode2) || find(keycode1).pressedAt > find(keycode2).pressedAt);
}

void KeyRecorder::reset(std::string_view type)
{
    Cycle::reset(type);
    forgetChanges();
}

bool KeyRecorder::update()
{
    forgetChanges();
    return true;
}

void KeyRecorder::forgetChanges()
{
    for (auto& [keycode, key] : keys_)
        key.isPressed = key.isReleased = false;
}

KeyboardController::KeyboardController(machine::Keyboard& keyboard, KeyRecorder& recorder)
    : keyDown_(keyboard.keyDown.connect([&recorder](std::uint32_t keycode) { recorder.keyDown(keycode); }))
    , keyUp_(keyboard.keyUp.connect([&recorder](std::uint32_t keycode) { recorder.keyUp(keycode); }))
{
    for (const std::uint32_t keycode : keyboard.held())
        recorder.keyDown(keycode);
}

} // namespace keys
