#pragma once

#include <string>

namespace profile {

enum class Play {
    normal,
    other // has no boards and no best times: everything below throws
};

/// The name of a level's leaderboard, as in "TKFL_Normal_0Av2".
std::string getLeaderboardNameFromKey(const std::string& levelKey, Play play = Play::normal);

// The player's own best times of runs against the clock, in seconds. They stay on this device.

/// Only a better one takes the place of the one before.
void setLocalBestTime(const std::string& levelKey, double seconds, Play play = Play::normal);
/// The largest number where there is none.
double getLocalBestTime(const std::string& levelKey, Play play = Play::normal);
/// As in "83:47", or "--:--" where there is none.
std::string getLocalBestTimeInString(const std::string& levelKey, Play play = Play::normal);

} // namespace profile
