/*
 * Looks the number up in the level rules and asks both the boss record and the current slot about
 * that level; a number without a rule counts as not defeated.
 */
#include "scripts/boss_records.h"

#include "bosses/base_boss.h"
#include "profile/level_slot.h"
#include "scripts/level_rules.h"

#include <algorithm>

namespace scripts {

bool isBossDefeated(int number)
{
    const auto* const rules = std::ranges::find(LEVEL_RULES, static_cast<Boss>(number), &LevelRules::boss);
    if (rules == std::end(LEVEL_RULES))
        return false;
    const std::string level(rules->key);
    return bosses::BaseBoss::isDefeated(level) && profile::LLevelSlot::current().getIsCompleted(level);
}

} // namespace scripts
