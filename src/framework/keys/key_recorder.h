#pragma once

#include "cycle/cycle.h"
#include "keys/press_combination.h"

#include <cstdint>
#include <unordered_map>
#include <vector>

namespace keys {

class BaseController;

/// Collects the player's input for a level. Controllers report key codes between the steps, and the game objects ask in the
/// next step what happened to a key. Keys that are not registered are ignored.
class KeyRecorder : public cycle::Cycle {
public:
    /// A code for actions of a controller that the game doesn't need. It is never registered.
    static constexpr std::uint32_t NO_KEY = 0xFFFFFFFF;
    /// How many key events are kept at the end of a step, to recognise combinations.
    static constexpr std::size_t MAX_KEY_RECORD = 20;

    /// The device that the player uses.
    enum class Device {
        keyboard,
        screen,
        pad
    };

    /// The device that the player used last, in a level or in the menus. A new recorder begins with it.
    static inline Device lastDevice = Device::keyboard;

    KeyRecorder();
    ~KeyRecorder() override;

    /// Registers a key. There is room for 31 keys and combinations together; one more throws.
    KeyRecorder& recordInput(std::uint32_t keycode);
    /// Registers a combination of keys that are pressed one after the other, with no other key between them and at most
    /// `pressDuration` seconds from one to the next. The last press makes `isReleased(comboKeycode)` true for one step.
    KeyRecorder& recordCombo(
        std::uint32_t comboKeycode, const std::vector<std::uint32_t>& keycodeCombination, double pressDuration = 0.3);

    /// Each controller adds and removes itself.
    void addController(BaseController& controller) { controllers_.push_back(&controller); }
    void removeController(const BaseController& controller) { std::erase(controllers_, &controller); }
    /// Whether any controller is connected.
    bool hasAnyConnection() const;
    bool hasAllConnection() const;

    /// Connects all controllers. A key that is held by then counts as held, but not as pressed: after a box has closed the
    /// knight runs on, but does not jump.
    void connect();
    enum class AutoReleaseKeys {
        no,
        yes
    };
    /// Disconnects all controllers. What the player did since the last step is forgotten. With `AutoReleaseKeys::yes` all
    /// keys that are down are then released, and the next step hears of these releases.
    void disconnect(AutoReleaseKeys autoReleaseKeys = AutoReleaseKeys::yes);

    // Controllers call these. Repeated presses of a held key add nothing. A release counts even if the key is not held.
    void keyDown(std::uint32_t keycode, Device device = Device::keyboard);
    void keyUp(std::uint32_t keycode);
    /// Releases every key that is down.
    void keyUpAll();

    /// The device that the player used last: signs show its keys or buttons.
    Device device() const { return device_; }

    /// Whether the key went down since the last step.
    bool isPressed(std::uint32_t keycode) const { return isKeyAction(keycode, pressInFrame_); }
    bool isReleased(std::uint32_t keycode) const { return isKeyAction(keycode, releaseInFrame_); }
    /// Whether the key is down now.
    bool isHold(std::uint32_t keycode) const { return isKeyAction(keycode, keySequence_.back().press()); }
    bool isPressedOrHold(std::uint32_t keycode) const { return isPressed(keycode) || isHold(keycode); }
    /// Whether the key has been held for at least so many seconds. The second function asks this about a key that was
    /// released since the last step.
    bool isHoldingFor(double minDuration, std::uint32_t keycode) const;
    bool isHoldAndReleasedFor(double minDuration, std::uint32_t keycode) const;
    /// Whether the first key is held, and the second key is up or was pressed earlier.
    bool isHoldShorter(std::uint32_t keycode1, std::uint32_t keycode2) const;

    void init() override;
    /// Forgets what was pressed and released since the last step.
    void reset(Reset type = {}) override;
    /// Ends the step. This runs after all game objects, so each press and each release is reported in one step only.
    bool update() override;

private:
    struct Key {
        std::uint32_t bit = 0; ///< none before it is registered
        bool isDown = false;
        double pressedAt = 0;
        double heldFor = 0; ///< how long the key was held before its last release
    };
    const Key& find(std::uint32_t keycode) const;
    bool isKeyAction(std::uint32_t keycode, std::uint32_t keyInFrame) const { return (find(keycode).bit & keyInFrame) != 0; }
    void nextKeyBit();
    void addKey(std::uint32_t keyDown, std::uint32_t keyUp);
    void detectCombo();
    void resetKeysInFrame();

    std::uint32_t keyBit_ = 1; ///< the bit for the next registration
    std::unordered_map<std::uint32_t, Key> keys_;
    std::vector<PressCombination> keyCombinations_;
    std::vector<BaseKey> keySequence_; ///< the newest last
    std::uint32_t pressInFrame_ = 0;
    std::uint32_t releaseInFrame_ = 0;
    std::vector<BaseController*> controllers_;
    Device device_ = lastDevice;
};

} // namespace keys
