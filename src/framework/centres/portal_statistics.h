#pragma once

#include <string>

namespace centres {

/// Adds to a statistic that the web portal hosting the game keeps of the player. Without a portal nothing happens.
void addPortalStatistic(const std::string& name, int value = 1);

} // namespace centres
