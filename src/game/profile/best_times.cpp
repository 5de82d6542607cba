/*
 * Keeps one best time for each level in a local record named after its leaderboard. Reading and
 * saving both go through that name, so both throw for a play other than normal.
 */
#include "profile/best_times.h"

#include "machine/records.h"
#include "values/time_texts.h"

#include <cmath>
#include <limits>
#include <stdexcept>

namespace profile {

namespace {

    // As the largest finite value, it loses against any real time, so a first run needs no special
    // case.
    constexpr double NONE = std::numeric_limits<double>::max();

    machine::BaseRecord<double> recordOf(const std::string& levelKey, Play play)
    {
        return { "personalbesttime", getLeaderboardNameFromKey(levelKey, play) };
    }

} // namespace

std::string getLeaderboardNameFromKey(const std::string& levelKey, Play play)
{
    if (play != Play::normal)
        throw std::invalid_argument("Only the normal play of a level has a board.");
    return "TKFL_Normal_" + levelKey;
}

void setLocalBestTime(const std::string& levelKey, double seconds, Play play)
{
    const double best = getLocalBestTime(levelKey, play);
    // Compares the unrounded time, but stores whole hundredths.
    if (std::isfinite(seconds) && seconds < best)
        recordOf(levelKey, play).setValue(static_cast<double>(values::wholeHundredths(seconds)) / 100);
}

double getLocalBestTime(const std::string& levelKey, Play play)
{
    auto record = recordOf(levelKey, play);
    const double seconds = record.hasRecord() ? record.value() : NONE;
    // A stored value that is zero, negative or not finite counts as no record, so the next valid
    // time replaces it.
    return std::isfinite(seconds) && seconds > 0 ? seconds : NONE;
}

std::string getLocalBestTimeInString(const std::string& levelKey, Play play)
{
    const double seconds = getLocalBestTime(levelKey, play);
    return seconds == NONE ? "--:--" : values::timeText(seconds);
}

} // namespace profile
