#pragma once

#include "keys/key_recorder.h"
#include "machine/game_pads.h"

namespace keys {

/// Turns one game pad into keys of play: stick and cross move, the bottom button jumps, the left one attacks.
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

    std::string deviceId_;
    KeyRecorder& recorder_;
    Keys keys_;
    base::Connection change_;
};

} // namespace keys
