#include "keys/key_recorder.h"

#include "machine/keyboard.h"
#include "tween/juggler.h"

#include <stdexcept>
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
    if (isConnected_ && !combinations_.empty())
        detectCombo(keycode);
}

void KeyRecorder::keyUp(std::uint32_t keycode)
{
    Key& key = keys_[keycode];
    if (std::exchange(key.isDown, false))
        key.heldFor = tween::mainJuggler().elapsedTime() - key.pressedAt;
    key.isReleased |= isConnected_;
}

void KeyRecorder::keyUpAll()
{
    for (auto& [keycode, key] : keys_) {
        if (key.isDown)
            keyUp(keycode);
    }
}

KeyRecorder& KeyRecorder::recordCombo(std::uint32_t comboKeycode, std::vector<std::uint32_t> keycodeCombination, double pressDuration)
{
    if (keycodeCombination.empty())
        throw std::logic_error("A combination needs keys.");
    combinations_.push_back({ comboKeycode, std::move(keycodeCombination), pressDuration });
    return *this;
}

void KeyRecorder::detectCombo(std::uint32_t keycode)
{
    constexpr std::size_t MAX_KEY_RECORD = 20;
    if (presses_.size() == MAX_KEY_RECORD)
        presses_.erase(presses_.begin());
    presses_.push_back({ keycode, tween::mainJuggler().elapsedTime() });
    for (const Combination& combination : combinations_) {
        const std::size_t count = combination.keys.size();
        if (count > presses_.size())
            continue;
        const Press* const first = &presses_[presses_.size() - count];
        bool matches = true;
        for (std::size_t i = 0; i < count; ++i) {
            matches &= first[i].keycode == combination.keys[i];
            matches &= i == 0 || first[i].time - first[i - 1].time <= combination.pressDuration;
        }
        if (!matches)
            continue;
        keys_[combination.keycode].isReleased = true;
        presses_.clear(); // they do not count again
        return;
    }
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

bool KeyRecorder::isHoldingFor(double minDuration, std::uint32_t keycode) const
{
    return isHold(keycode) && tween::mainJuggler().elapsedTime() - find(keycode).pressedAt >= minDuration;
}

bool KeyRecorder::isHoldAndReleasedFor(double minDuration, std::uint32_t keycode) const
{
    return isReleased(keycode) && find(keycode).heldFor >= minDuration;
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
