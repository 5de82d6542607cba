#pragma once

namespace scripts {

/// Whether the knight has beaten this boss, by his number from 1 on, and won his level.
bool isBossDefeated(int number);

} // namespace scripts
