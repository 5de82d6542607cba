#include "profile/best_times.h"

#include "machine/records.h"
#include "values/time_texts.h"

namespace profile {

namespace {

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
    auto record = recordOf(levelKey);
    if (!record.hasRecord() || seconds < record.value())
        record.setValue(seconds);
}

std::string getLocalBestTimeInString(const std::string& levelKey)
{
    auto record = recordOf(levelKey);
    return record.hasRecord() ? values::timeText(record.value()) : "--:--";
}

} // namespace profile
