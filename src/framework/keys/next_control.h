#pragma once

#include "machine/game_pads.h"

#include <functional>
#include <set>

namespace keys {

/// Waits, as long as it lives, for the next control of any game pad that somebody moves. What is held already, as the button
/// that has opened the question, must come back first.
class NextControl {
public:
    explicit NextControl(std::function<void(const machine::GamePadChange&)> take);
    ~NextControl() { machine::gamePads().setAwaited(false); }
    NextControl(const NextControl&) = delete;

private:
    std::set<std::pair<std::string, std::string>> held_; // pads and controls
    base::Connection changes_;
};

} // namespace keys
