#pragma once

#include <string>

namespace profile {

enum class Play {
    normal,
    other // has no leaderboards and no best times: all functions below throw for it
};

/// The name of a level's leaderboard, as in "TKFL_Normal_0Av2".
std::string getLeaderboardNameFromKey(const std::string& levelKey, Play play = Play::normal);

// The player's own best times of runs against the clock, in seconds. They stay on this device.

/// Saves a time, in whole hundredths of a second, if it is better than the best one so far.
void setLocalBestTime(const std::string& levelKey, double seconds, Play play = Play::normal);
/// The best time; the largest `double` if there is none.
double getLocalBestTime(const std::string& levelKey, Play play = Play::normal);
/// The best time as a text of seconds and hundredths: "83:47" means 83.47 seconds. "--:--" if there is none.
std::string getLocalBestTimeInString(const std::string& levelKey, Play play = Play::normal);

} // namespace profile
