#pragma once

#include "base/geometry.h"
#include "keys/key_recorder.h"
#include "machine/game_pads.h"

#include <map>

namespace keys {

/// Turns one game pad into keys of play: stick and cross move, the bottom button jumps, the left one attacks. What is held
/// already counts, too.
class GamePadController {
public:
    struct Keys {
        std::uint32_t left;
        std::uint32_t right;
        std::uint32_t down;
        std::uint32_t jump;
        std::uint32_t attack;
    };

    GamePadController(std::string deviceId, KeyRecorder& recorder, const Keys& keys);

private:
    void changeInput(const machine::GamePadChange& change);
    void buttonChange(std::uint32_t keycode, double value);
    /// Runs with the thumb a little low do not raise the shield.
    void aimStick();

    std::string deviceId_;
    KeyRecorder& recorder_;
    Keys keys_;
    std::map<std::string, double> values_; // of the controls, as they were passed on
    base::Point stick_;
    bool isStickDown_ = false;
    base::Connection change_;
};

} // namespace keys
