#pragma once

#include "base/signal.h"

#include <string>

namespace boxes {

/// What the player chose to play; the entry stands in the shared data of the screens, under "lvl" or "chal".
inline constexpr const char* EVENT_START_NORMAL_GAME = "EVENT_START_NORMAL_GAME";
inline constexpr const char* EVENT_START_CHALLENGE_GAME = "EVENT_START_CHALLENGE_GAME";
inline constexpr const char* EVENT_START_SPEED_NORMAL_GAME = "EVENT_START_SPEED_NORMAL_GAME";

/// The root world listens here.
base::Signal<const std::string&>& startEvents();

} // namespace boxes
