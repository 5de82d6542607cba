#include "profile/best_times.h"

#include "machine/records.h"
#include "values/time_texts.h"

#include <cmath>
#include <limits>

namespace profile {

namespace {

    constexpr double NONE = std::numeric_limits<double>::max();

    machine::BaseRecord<double> recordOf(const std::string& levelKey)
    {
        return { "personalbesttime", getLeaderboardNameFromKey(levelKey) };
    }

} // namespace

std::string getLeaderboardNameFromKey(const std::string& levelKey)
{
    return "TKFL_Normal_" + levelKey;
}

void setLocalBestTime(const std::string& levelKey, double seconds)
{
    if (std::isfinite(seconds) && seconds < getLocalBestTime(levelKey))
        recordOf(levelKey).setValue(seconds);
}

double getLocalBestTime(const std::string& levelKey)
{
    auto record = recordOf(levelKey);
    const double seconds = record.hasRecord() ? record.value() : NONE;
    return std::isfinite(seconds) && seconds > 0 ? seconds : NONE;
}

std::string getLocalBestTimeInString(const std::string& levelKey)
{
    const double seconds = getLocalBestTime(levelKey);
    return seconds == NONE ? "--:--" : values::timeText(seconds);
}

} // namespace profile
