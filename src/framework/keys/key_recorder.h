#pragma once

#include "base/signal.h"
#include "cycle/cycle.h"

#include <cstdint>
#include <unordered_map>
#include <vector>

namespace machine {
class Keyboard;
}

namespace keys {

/// The one way by which the player's input reaches a level. Keyboard, buttons on the screen and game pads hand in key
/// codes between the steps; the objects ask in the next step what happened to a key.
class KeyRecorder : public cycle::Cycle {
public:
    /// What the player has in his hands.
    enum class Device {
        keyboard,
        screen,
        pad
    };

    // The input side. Repeated presses of a held key add nothing; a release counts also for a key that is not held.
    void keyDown(std::uint32_t keycode, Device device = Device::keyboard);
    void keyUp(std::uint32_t keycode);
    /// Lets go of every key that is down.
    void keyUpAll();

    /// Keys pressed one after the other, with nothing else between and no longer gap in seconds than this, release a key of
    /// their own.
    KeyRecorder& recordCombo(std::uint32_t comboKeycode, std::vector<std::uint32_t> keycodeCombination, double pressDuration = 0.3);

    /// The one that he used last: signs show its keys or buttons.
    Device device() const { return device_; }

    /// While it is disconnected all keys read as released. A key that is still held when it is connected again is held from
    /// then on, but was not pressed: the knight runs on, and does not jump because somebody has closed a box.
    bool isConnected() const { return isConnected_; }
    void connect();
    void disconnect();

    /// Went down since the last step.
    bool isPressed(std::uint32_t keycode) const { return find(keycode).isPressed; }
    bool isReleased(std::uint32_t keycode) const { return find(keycode).isReleased; }
    /// Is down, from the step on in which it was pressed.
    bool isHold(std::uint32_t keycode) const { return isConnected_ && find(keycode).isDown; }
    bool isPressedOrHold(std::uint32_t keycode) const { return isPressed(keycode) || isHold(keycode); }
    /// Is down for so many seconds already; was let go since the last step after so many.
    bool isHoldingFor(double minDuration, std::uint32_t keycode) const;
    bool isHoldAndReleasedFor(double minDuration, std::uint32_t keycode) const;
    /// Of two keys the first one is held, and alone or since a later displayed frame.
    bool isHoldShorter(std::uint32_t keycode1, std::uint32_t keycode2) const;

    /// Forgets what was pressed and released since the last step.
    void reset(std::string_view type = {}) override;
    /// After all game objects: the next step begins. Deactivated, as while the world stands still, it keeps everything for
    /// the first step after.
    bool update() override;

private:
    struct Key {
        bool isDown = false;
        bool isPressed = false;
        bool isReleased = false;
        double pressedAt = 0;
        double heldFor = 0; ///< until it was let go
    };
    struct Combination {
        std::uint32_t keycode;
        std::vector<std::uint32_t> keys;
        double pressDuration;
    };
    struct Press {
        std::uint32_t keycode;
        double time;
    };
    void detectCombo(std::uint32_t keycode);
    const Key& find(std::uint32_t keycode) const;
    void forgetChanges();

    std::unordered_map<std::uint32_t, Key> keys_;
    std::vector<Combination> combinations_;
    std::vector<Press> presses_; ///< the latest, for combinations
    Device device_ = Device::keyboard;
    bool isConnected_ = true;
};

/// Hands all keys of the keyboard to a recorder, also those that are held already.
class KeyboardController {
public:
    KeyboardController(machine::Keyboard& keyboard, KeyRecorder& recorder);

private:
    base::Connection keyDown_;
    base::Connection keyUp_;
};

} // namespace keys
