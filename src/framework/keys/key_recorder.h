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
    /// For a controller's action that nobody needs: it is never registered.
    static constexpr std::uint32_t NO_KEY = 0xFFFFFFFF;
    /// The events that are kept at the end of a step.
    static constexpr std::size_t MAX_KEY_RECORD = 20;

    /// What the player has in his hands.
    enum class Device {
        keyboard,
        screen,
        pad
    };

    /// From the menus, where no recorder listens: the first signs of a level speak of it.
    static inline Device lastDevice = Device::keyboard;

    KeyRecorder();
    ~KeyRecorder() override;

    /// Each key has a bit of its own, in the order of registration. There are 32, and whoever takes the last one is told.
    KeyRecorder& recordInput(std::uint32_t keycode);
    /// Keys pressed one after the other, with no other key between and no longer gap in seconds than this, release a key of
    /// their own.
    KeyRecorder& recordCombo(
        std::uint32_t comboKeycode, const std::vector<std::uint32_t>& keycodeCombination, double pressDuration = 0.3);

    /// Controllers come and go by themselves.
    void addController(BaseController& controller) { controllers_.push_back(&controller); }
    void removeController(const BaseController& controller) { std::erase(controllers_, &controller); }
    /// Somebody can be heard.
    bool hasAnyConnection() const;
    bool hasAllConnection() const;

    /// Who holds a key by then goes on holding it, but did not press it: the knight runs on, and does not jump because
    /// somebody has closed a box.
    void connect();
    enum class AutoReleaseKeys {
        no,
        yes
    };
    /// Whatever has happened since the last step is forgotten, but not what another disconnection has let go.
    void disconnect(AutoReleaseKeys autoReleaseKeys = AutoReleaseKeys::yes);

    // The input side. Repeated presses of a held key add nothing; a release counts also for a key that is not held.
    void keyDown(std::uint32_t keycode, Device device = Device::keyboard);
    void keyUp(std::uint32_t keycode);
    /// Lets go of every key that is down.
    void keyUpAll();

    /// The one that he used last: signs show its keys or buttons.
    Device device() const { return device_; }

    /// Went down since the last step.
    bool isPressed(std::uint32_t keycode) const { return isKeyAction(keycode, pressInFrame_); }
    bool isReleased(std::uint32_t keycode) const { return isKeyAction(keycode, releaseInFrame_); }
    /// Is down, from the step on in which it was pressed.
    bool isHold(std::uint32_t keycode) const { return isKeyAction(keycode, keySequence_.back().press()); }
    bool isPressedOrHold(std::uint32_t keycode) const { return isPressed(keycode) || isHold(keycode); }
    /// Is down for so many seconds already; was let go since the last step after so many.
    bool isHoldingFor(double minDuration, std::uint32_t keycode) const;
    bool isHoldAndReleasedFor(double minDuration, std::uint32_t keycode) const;
    /// Of two keys the first one is held, and alone or since a later displayed frame.
    bool isHoldShorter(std::uint32_t keycode1, std::uint32_t keycode2) const;

    void init() override;
    /// Forgets what was pressed and released since the last step.
    void reset(Reset type = {}) override;
    /// After all game objects: the next step begins. Deactivated, as while the world stands still, it keeps everything for
    /// the first step after.
    bool update() override;

private:
    struct Key {
        std::uint32_t bit = 0; ///< none before it is registered
        bool isDown = false;
        double pressedAt = 0;
        double heldFor = 0; ///< until it was let go
    };
    const Key& find(std::uint32_t keycode) const;
    bool isKeyAction(std::uint32_t keycode, std::uint32_t keyInFrame) const { return (find(keycode).bit & keyInFrame) != 0; }
    void nextKeyBit();
    void addKey(std::uint32_t keyDown, std::uint32_t keyUp);
    void detectCombo();
    void resetKeysInFrame();

    std::uint32_t keyBit_ = 1; ///< of the next registration
    std::unordered_map<std::uint32_t, Key> keys_;
    std::vector<PressCombination> keyCombinations_;
    std::vector<BaseKey> keySequence_; ///< the newest last
    std::uint32_t pressInFrame_ = 0;
    std::uint32_t releaseInFrame_ = 0;
    std::vector<BaseController*> controllers_;
    Device device_ = lastDevice;
};

} // namespace keys
