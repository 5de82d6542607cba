#pragma once

namespace scripts {

/// Whether the knight has beaten the boss of level 5, 10, 15 or 20 (number 1 to 4), and won that level.
bool isBossDefeated(int number);

} // namespace scripts
