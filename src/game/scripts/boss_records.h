#pragma once

namespace scripts {

/// Whether the knight has beaten a boss and won that boss's level. The bosses are numbered from 1.
bool isBossDefeated(int number);

} // namespace scripts
