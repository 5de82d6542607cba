#pragma once

#include <string>

namespace app {

/// Reads the player's progress and settings. Returns a message that names what was damaged; empty if nothing was.
std::string checkSave();

} // namespace app
