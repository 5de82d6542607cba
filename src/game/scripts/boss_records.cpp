#include "scripts/boss_records.h"

#include "bosses/base_boss.h"
#include "profile/level_slot.h"

namespace scripts {

bool isBossDefeated(int number)
{
    const std::string level = std::to_string(5 * number);
    return bosses::BaseBoss::isDefeated(level) && profile::LLevelSlot::current().getIsCompleted(level);
}

} // namespace scripts
