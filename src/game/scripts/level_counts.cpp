#include "scripts/level_counts.h"

#include "base/log.h"
#include "base/numbers.h"
#include "rules/prices.h"

#include <initializer_list>
#include <string>
#include <utility>

namespace scripts {

namespace {

    void logLine(std::initializer_list<std::pair<const char*, double>> numbers)
    {
        std::string text = "[Stat]";
        for (const auto& [label, number] : numbers)
            text += std::string(" #") + label + "\t " + base::numberText(number);
        base::log(text);
    }

} // namespace

void LevelCounts::log(std::uint32_t level, std::ptrdiff_t numSets) const
{
    // What a player gains if he takes everything, and dies and buys health now and then.
    const double gain = numCoin * rules::SMALL_COIN_VALUE + numTreasure * (680.0 - 150) + numEnemy * 37.5 - 800;
    logLine({ { "level", level }, { "estimated max. net gain", gain } });
    logLine({ { "star", statStars }, { "coin", numCoin }, { "key", numKey }, { "treasure", numTreasure }, { "enemy", numEnemy },
        { "statue", numStatue }, { "boss", numBoss } });
    logLine({ { "StartPt", numPlayerStartPt }, { "Healer", numNPCHealer }, { "Merchant", numNPCMerchant },
        { "Sets", static_cast<double>(numSets) }, { "Death", numNPCDeath } });
}

} // namespace scripts
