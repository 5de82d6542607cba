#include "keys/key_recorder.h"

#include "machine/keyboard.h"

#include <utility>

namespace keys {

void KeyRecorder::keyDown(std::uint32_t keycode, Device device)
{
    if (!isConnected_)
        return;
    device_ = device;
    Key& key = keys_[keycode];
    if (key.isDown)
        return;
    key.isDown = key.isPressed = true;
    key.pressedAt = step_;
}

void KeyRecorder::keyUp(std::uint32_t keycode)
{
    if (!isConnected_)
        return;
    Key& key = keys_[keycode];
    key.isDown = false;
    key.isReleased = true;
}

void KeyRecorder::disconnect()
{
    for (auto& [keycode, key] : keys_) {
        key.isPressed = false;
        key.isReleased = std::exchange(key.isDown, false);
    }
    isConnected_ = false;
}

const KeyRecorder::Key& KeyRecorder::find(std::uint32_t keycode) const
{
    static const Key unknown;
    const auto found = keys_.find(keycode);
    return found == keys_.end() ? unknown : found->second;
}

bool KeyRecorder::isHoldShorter(std::uint32_t keycode1, std::uint32_t keycode2) const
{
    const Key& key1 = find(keycode1);
    const Key& key2 = find(keycode2);
    return key1.isDown && (!key2.isDown || key1.pressedAt > key2.pressedAt);
}

bool KeyRecorder::update()
{
    for (auto& [keycode, key] : keys_)
        key.isPressed = key.isReleased = false;
    ++step_;
    return true;
}

KeyboardController::KeyboardController(machine::Keyboard& keyboard, KeyRecorder& recorder)
    : keyDown_(keyboard.keyDown.connect([&recorder](std::uint32_t keycode) { recorder.keyDown(keycode); }))
    , keyUp_(keyboard.keyUp.connect([&recorder](std::uint32_t keycode) { recorder.keyUp(keycode); }))
{
}

} // namespace keys
