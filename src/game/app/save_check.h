#pragma once

#include <string>

namespace app {

/// Reads everything that the player would miss, and tells in one sentence what was damaged; empty if nothing was.
std::string checkSave();

} // namespace app
