#pragma once

#include "cycle/cycle.h"
#include "keys/press_combination.h"

#include <cstdint>
#include <unordered_map>
#include <vector>

namespace keys {

class BaseController;

/// The one way by which the player's input reaches a level. Controllers hand in key codes between the steps; the objects ask
/// in the next step what happened to a key. Only registered keys are ever heard.
class KeyRecorder : public cycle::Cycle {
public:
    /// A code for actions of a controller that the game doesn't need. It is never registered.
    static constexpr std::uint32_t NO_KEY = 0xFFFFFFFF;
    /// The events that are kept at the end of a step.
    static constexpr std::size_t MAX_KEY_RECORD = 20;

    /// The device that the player uses.
    enum class Device {
        keyboard,
        screen,
        pad
    };

    /// The device used last in the menus, where no recorder listens. The first signs of a level speak of it.
    static inline Device lastDevice = Device::keyboard;

    KeyRecorder();
    ~KeyRecorder() override;

    /// Registers a key. Each key gets a bit of its own. There are 32 bits; taking the last one throws.
    KeyRecorder& recordInput(std::uint32_t keycode);
    /// Keys pressed one after the other, with no other key between and no longer gap in seconds than this, release a key of
    /// their own.
    KeyRecorder& recordCombo(
        std::uint32_t comboKeycode, const std::vector<std::uint32_t>& keycodeCombination, double pressDuration = 0.3);

    /// Adds a controller. Controllers come and go by themselves.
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
    /// Disconnects all controllers. What has happened since the last step is forgotten, but not what an earlier disconnection
    /// has let go.
    void disconnect(AutoReleaseKeys autoReleaseKeys = AutoReleaseKeys::yes);

    // Controllers call these. Repeated presses of a held key add nothing. A release counts even if the key is not held.
    void keyDown(std::uint32_t keycode, Device device = Device::keyboard);
    void keyUp(std::uint32_t keycode);
    /// Lets go of every key that is down.
    void keyUpAll();

    /// The device that the player used last: signs show its keys or buttons.
    Device device() const { return device_; }

    /// Whether the key went down since the last step.
    bool isPressed(std::uint32_t keycode) const { return isKeyAction(keycode, pressInFrame_); }
    bool isReleased(std::uint32_t keycode) const { return isKeyAction(keycode, releaseInFrame_); }
    /// Whether the key is down, from the step on in which it was pressed.
    bool isHold(std::uint32_t keycode) const { return isKeyAction(keycode, keySequence_.back().press()); }
    bool isPressedOrHold(std::uint32_t keycode) const { return isPressed(keycode) || isHold(keycode); }
    /// Whether the key has been down for so many seconds, or was let go after as many since the last step.
    bool isHoldingFor(double minDuration, std::uint32_t keycode) const;
    bool isHoldAndReleasedFor(double minDuration, std::uint32_t keycode) const;
    /// Whether the first key is held, and was pressed after the second unless that is up.
    bool isHoldShorter(std::uint32_t keycode1, std::uint32_t keycode2) const;

    void init() override;
    /// Forgets what was pressed and released since the last step.
    void reset(Reset type = {}) override;
    /// Ends a step, after all game objects. While the recorder is deactivated, because the world stands still, it keeps
    /// everything for the first step after that.
    bool update() override;

private:
    struct Key {
        std::uint32_t bit = 0; ///< none before it is registered
        bool isDown = false;
        double pressedAt = 0;
        double heldFor = 0; ///< how long it was held until it was let go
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
