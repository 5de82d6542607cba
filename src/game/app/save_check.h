#pragma once

#include <string>

namespace app {

/// Reads the files that the player would miss. Returns a message that names what was damaged; empty if nothing was.
std::string checkSave();

} // namespace app
