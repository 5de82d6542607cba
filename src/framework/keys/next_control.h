#pragma once

#include "machine/game_pads.h"

#include <functional>
#include <set>

namespace keys {

/// Reports each control that is moved on any game pad, as long as this object lives. A control that is held when the object
/// is made must be let go first.
class NextControl {
public:
    /// A control counts as moved if its value reaches `least` in either direction.
    explicit NextControl(std::function<void(const machine::GamePadChange&)> take, double least = 0.5);
    ~NextControl() { machine::gamePads().setAwaited(false); }
    NextControl(const NextControl&) = delete;

private:
    std::set<std::pair<std::string, std::string>> held_; // pads and controls
    base::Connection changes_;
};

} // namespace keys
