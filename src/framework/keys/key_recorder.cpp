/*
 * Collects key events between steps and answers questions about them. Each registered code owns
 * one bit: `keyDown` and `keyUp` set it in the masks of the current step and append an entry to
 * `keySequence_`, whose last entry tells what is held. A press is then compared with the
 * combinations, and `update` clears the masks once the game objects have read them.
 */
#include "keys/key_recorder.h"

#include "keys/base_controller.h"
#include "tween/juggler.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

namespace keys {

namespace {

    /// The time now. This clock moves once a displayed frame, so everything between two frames happens at the same time.
    double now() { return tween::mainJuggler().elapsedTime(); }

} // namespace

// The history starts with one blank entry, since `isHold` and `addKey` read `back()`.
KeyRecorder::KeyRecorder()
    : keySequence_(1)
{
}

KeyRecorder& KeyRecorder::recordInput(std::uint32_t keycode)
{
    keys_[keycode].bit = keyBit_;
    nextKeyBit();
    return *this;
}

KeyRecorder& KeyRecorder::recordCombo(
    std::uint32_t comboKeycode, const std::vector<std::uint32_t>& keycodeCombination, double pressDuration)
{
    keys_[comboKeycode].bit = keyBit_;
    std::vector<std::uint32_t> bits;
    for (const std::uint32_t keycode : keycodeCombination) {
        // An unregistered key has bit 0, so the keys of a combination must be registered before
        // it.
        bits.push_back(find(keycode).bit);
        if (bits.back() == 0)
            throw std::logic_error("A combination is made of registered keys.");
    }
    keyCombinations_.emplace_back(comboKeycode, keyBit_, std::move(bits), pressDuration);
    nextKeyBit();
    return *this;
}

void KeyRecorder::nextKeyBit()
{
    // Bits run 1, 2, 4 and so on. The 31st registration leaves `1 << 31`; a 32nd shifts that out
    // to 0, which stands for an unregistered key, and throws.
    keyBit_ <<= 1;
    if (keyBit_ == 0)
        throw std::logic_error("There is no bit left for another key.");
}

KeyRecorder::~KeyRecorder()
{
    for (BaseController* controller : controllers_) {
        controller->disconnect();
        // A controller that outlives the recorder must not keep a pointer to it.
        controller->recorder_ = nullptr;
    }
}

bool KeyRecorder::hasAnyConnection() const
{
    return std::ranges::any_of(controllers_, &BaseController::isConnected);
}

bool KeyRecorder::hasAllConnection() const
{
    return std::ranges::all_of(controllers_, &BaseController::isConnected);
}

void KeyRecorder::connect()
{
    // Connecting can report keys already held, as `KeyboardController::connect` does. Putting the
    // masks back afterwards hides these presses, while the history still shows the keys as held.
    const std::uint32_t pressed = pressInFrame_;
    const std::uint32_t released = releaseInFrame_;
    for (BaseController* controller : controllers_)
        controller->connect();
    pressInFrame_ = pressed;
    releaseInFrame_ = released;
}

void KeyRecorder::disconnect(AutoReleaseKeys autoReleaseKeys)
{
    // A second call in a row must not forget the keys that the first one released: the next step has yet to hear of them.
    if (controllers_.empty() || hasAnyConnection())
        resetKeysInFrame();
    if (autoReleaseKeys == AutoReleaseKeys::yes)
        keyUpAll();
    for (BaseController* controller : controllers_)
        controller->disconnect();
}

void KeyRecorder::keyDown(std::uint32_t keycode, Device device)
{
    device_ = device;
    Key& key = keys_[keycode];
    // A held or unregistered key stops here, but the device has already been noted.
    if (std::exchange(key.isDown, true) || key.bit == 0)
        return;
    key.pressedAt = now();
    pressInFrame_ |= key.bit;
    addKey(key.bit, 0);
    detectCombo();
}

void KeyRecorder::keyUp(std::uint32_t keycode)
{
    Key& key = keys_[keycode];
    if (std::exchange(key.isDown, false))
        key.heldFor = now() - key.pressedAt;
    else if (!isReleased(keycode))
        key.heldFor = 0; // released without being pressed, as by a `ButtonController`
    if (key.bit == 0)
        return;
    releaseInFrame_ |= key.bit;
    addKey(0, key.bit);
}

void KeyRecorder::keyUpAll()
{
    for (const auto& [keycode, key] : keys_) {
        if (key.isDown)
            keyUp(keycode);
    }
}

void KeyRecorder::addKey(std::uint32_t keyDown, std::uint32_t keyUp)
{
    keySequence_.emplace_back(now(), keyDown, keyUp, BaseKey(keySequence_.back()));
}

void KeyRecorder::detectCombo()
{
    // If several combinations end with this press, the one registered first wins.
    for (const PressCombination& combination : keyCombinations_) {
        if (!combination.matchCombo(keySequence_))
            continue;
        const std::uint32_t bit = find(combination.keycode()).bit;
        releaseInFrame_ |= bit;
        return addKey(0, bit);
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
    return isHold(keycode) && now() - find(keycode).pressedAt >= minDuration;
}

bool KeyRecorder::isHoldAndReleasedFor(double minDuration, std::uint32_t keycode) const
{
    return isReleased(keycode) && find(keycode).heldFor >= minDuration;
}

bool KeyRecorder::isHoldShorter(std::uint32_t keycode1, std::uint32_t keycode2) const
{
    // Of two held keys, the later press is the shorter hold: with presses at 5.2 and 5.0, the
    // first key gives true. Presses in the same frame give false both ways.
    return isHold(keycode1) && (!isHold(keycode2) || find(keycode1).pressedAt > find(keycode2).pressedAt);
}

void KeyRecorder::init()
{
    Cycle::init();
    keySequence_.assign(1, {});
}

void KeyRecorder::reset(Reset type)
{
    Cycle::reset(type);
    resetKeysInFrame();
}

bool KeyRecorder::update()
{
    resetKeysInFrame();
    // Of 25 entries, the oldest 5 go.
    if (keySequence_.size() > MAX_KEY_RECORD)
        keySequence_.erase(keySequence_.begin(), keySequence_.end() - MAX_KEY_RECORD);
    return true;
}

void KeyRecorder::resetKeysInFrame()
{
    pressInFrame_ = releaseInFrame_ = 0;
}

} // namespace keys
