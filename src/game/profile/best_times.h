#pragma once

#include <string>

namespace profile {

enum class Play {
    normal,
    other // this has no boards and no best times: all functions below throw for it
};

/// The name of a level's leaderboard, as in "TKFL_Normal_0Av2".
std::string getLeaderboardNameFromKey(const std::string& levelKey, Play play = Play::normal);

// The player's own best times of runs against the clock, in seconds. They stay on this device.

/// Keeps a time, in whole hundredths, if it is better than the one before.
void setLocalBestTime(const std::string& levelKey, double seconds, Play play = Play::normal);
/// The best time; the largest number if there is none.
double getLocalBestTime(const std::string& levelKey, Play play = Play::normal);
/// The best time as a text, such as "83:47"; "--:--" if there is none.
std::string getLocalBestTimeInString(const std::string& levelKey, Play play = Play::normal);

} // namespace profile
