#include "scripts/base_script.h"

#include "actors/npc.h"
#include "base/log.h"
#include "boxes/shops.h"
#include "frames/units/enemy_frames.h"
#include "frames/units/npc_frames.h"
#include "profile/player_set.h"
#include "profile/unit_names.h"
#include "rules/teams.h"
#include "scripts/level_rules.h"

namespace scripts {

using actors::NPCUnit;

namespace {

    const std::vector<std::string> HEALER_LINES {
        "You look pale. Let me help.",
        "A bandage here, a potion there ...",
        "Fresh herbs! Good as new in no time.",
        "A locked chest? Keys hide high and low.",
        "Rest a moment. The orcs will wait.",
    };
    const std::vector<std::string> HEALER_RUSH_LINES {
        "Run! The clock is ticking!",
        "There you go. Now off with you!",
    };
    const std::vector<std::string> MERCHANT_LINES {
        "Welcome, welcome! Have a look.",
        "Sharp blades, fair prices!",
        "This would suit you, sir knight.",
        "Never fight in last year's armour.",
    };
    const std::vector<std::string> MERCHANT_RUSH_LINES {
        "No time to shop? Pity.",
        "Hurry! Every second counts!",
    };
    const std::vector<std::string> DEATH_LINES {
        "We meet again ... sooner than planned.",
        "Welcome to Deathyland, the last park you'll ever visit!",
        "Tickets! Get your tickets! Return trips only here.",
        "Smile! The photo is free. The soul is not.",
        "This scythe is sponsored by your last mistake.",
        "Group discounts for whole villages.",
    };

} // namespace

NPCUnit& BaseScript::createNPC(base::Point place, std::string_view setName)
{
    NPCUnit::Nature nature;
    std::shared_ptr<frames::GroundUnitFrame> frame;
    std::shared_ptr<boxes::DeathResponseBox> tickets;
    if (setName == profile::NPC_HEALER) {
        ++counts_.numNPCHealer;
        frame = std::make_shared<frames::HealerFrame>(rules::TEAM_NPC);
        nature = { .lines = isRushMode() ? HEALER_RUSH_LINES : HEALER_LINES, .mark = rules::MAP_HEALER, .isHealing = isRushMode() };
        if (!isRushMode())
            nature.box = NPCUnit::opening(std::make_shared<boxes::HealerResponseBox>(*this));
    } else if (setName == profile::NPC_MERCHANT) {
        frame = std::make_shared<frames::MerchantFrame>(rules::TEAM_NPC);
        nature = { .lines = isRushMode() ? MERCHANT_RUSH_LINES : MERCHANT_LINES, .mark = rules::MAP_MERCHANT };
        auto sets = rulesOf(levelKey_).sales;
        if (sets[0].empty()) {
            base::log("[WARNING] Catch error when creating merchant storage.");
            sets[0] = profile::FREEDOM;
        }
        const auto number = static_cast<std::size_t>(counts_.numNPCMerchant++);
        if (!isRushMode() && number < sets.size() && !sets[number].empty()) // a merchant too many only talks
            nature.box = NPCUnit::opening(std::make_shared<boxes::PurchaseListResponseBox>(*this, profile::PlayerSet(sets[number])));
    } else if (setName == profile::ENEMY_DEATH) {
        ++counts_.numNPCDeath;
        frame = std::make_shared<frames::TicketSellerFrame>(rules::TEAM_NPC);
        tickets = std::make_shared<boxes::DeathResponseBox>(*this);
        nature = { .lines = DEATH_LINES,
            .box = NPCUnit::opening(tickets),
            .mark = rules::MAP_DEATH,
            .lift = 20 };
    } else
        throw std::runtime_error("Nobody is called " + std::string(setName) + ".");
    topDownMap_->addLocation(place.x, place.y, *nature.mark);
    NPCUnit& npc = addGameObject(create<NPCUnit>(*this, std::move(frame), profile::EnemySet::get(setName), place, std::move(nature)));
    if (tickets)
        tickets->sellerPlace = [&npc] { return base::Point { npc.x(), npc.y() }; };
    return npc;
}

} // namespace scripts
