#pragma once

#include <cstddef>
#include <cstdint>

namespace scripts {

/// Counts what a level holds, for balancing it.
struct LevelCounts {
    int numCoin = 0;
    int numKey = 0;
    int statStars = 0;
    int numEnemy = 0;
    int numTreasure = 0;
    int numStatue = 0;
    int numBoss = 0;
    int numPlayerStartPt = 0;
    int numNPCHealer = 0;
    int numNPCMerchant = 0;
    int numNPCDeath = 0;

    /// Writes the counts to the log, with the number of equipment sets that the level's merchants sell.
    void log(std::uint32_t level, std::ptrdiff_t numSets) const;
};

} // namespace scripts
