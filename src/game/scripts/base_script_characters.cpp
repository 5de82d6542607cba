/*
 * Places the healer, the merchants and the Death who is an NPC, and decides what each merchant
 * sells. `createNPC` makes the character, enters its mark on the small map and registers it as a
 * game object. For a merchant it first asks `nextSetForSale`, which walks through the sales of the
 * level with `counts_.numNPCMerchant` as its position.
 */
#include "scripts/base_script.h"

#include "actors/npc_units.h"
#include "base/log.h"
#include "profile/player_set.h"
#include "profile/set_names.h"
#include "profile/unit_names.h"
#include "scripts/level_rules.h"

namespace scripts {

actors::BaseNPCUnit& BaseScript::createNPC(base::Point place, std::string_view setName)
{
    const auto make = [&]() -> actors::BaseNPCUnit& {
        if (setName == profile::NPC_HEALER) {
            ++counts_.numNPCHealer;
            return create<actors::NPCHealer>(*this, place);
        }
        if (setName == profile::NPC_MERCHANT)
            return create<actors::NPCMerchant>(*this, place, nextSetForSale());
        if (setName == profile::ENEMY_DEATH) {
            ++counts_.numNPCDeath;
            return create<actors::NPCDeath>(*this, place);
        }
        // Thrown before the map or the game objects are touched.
        throw std::runtime_error("Nobody is called " + std::string(setName) + ".");
    };
    actors::BaseNPCUnit& npc = make();
    topDownMap_->addLocation(place, *npc.mark());
    return addGameObject(npc);
}

/// None for a merchant too many.
std::optional<profile::BaseSet> BaseScript::nextSetForSale()
{
    // A copy, so that filling it below leaves the rules of the level alone.
    auto sets = rulesOf(levelKey_).sales;
    if (sets[0].empty()) {
        base::log("[WARNING] Catch error when creating merchant storage.");
        sets.fill(profile::FREEDOM);
    }
    // Counts the merchant even if nothing is left for him. With two sales, the merchants get
    // numbers 0 and 1, and a third gets number 2 and no set.
    const auto number = static_cast<std::size_t>(counts_.numNPCMerchant++);
    if (number >= sets.size() || sets[number].empty())
        return {};
    return profile::PlayerSet(sets[number]);
}

} // namespace scripts
