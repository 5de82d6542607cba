#pragma once

#include <string>

namespace centres {

/// Sends a value for one of the player's statistics to the web portal that hosts the game. Does nothing without a portal,
/// or if the player is a guest there.
void addPortalStatistic(const std::string& name, int value = 1);

} // namespace centres
