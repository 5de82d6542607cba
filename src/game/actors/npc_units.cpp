#include "actors/npc_units.h"

#include "boxes/shops.h"
#include "frames/units/enemy_frames.h"
#include "frames/units/npc_frames.h"
#include "profile/unit_names.h"
#include "rules/knight.h"
#include "rules/teams.h"

namespace actors {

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

    BaseNPCUnit::ResponseBox ticketBox(rules::ILevel& level, const BaseNPCUnit& seller)
    {
        const auto box = std::make_shared<boxes::DeathResponseBox>(level);
        box->sellerPlace = [&seller] { return seller.position(); };
        return BaseNPCUnit::opening(box);
    }

} // namespace

NPCHealer::NPCHealer(rules::ILevel& level, base::Point place)
    : BaseNPCUnit(level, std::make_shared<frames::HealerFrame>(rules::TEAM_NPC), profile::EnemySet::get(profile::NPC_HEALER), place,
        { .dialogs = level.isRushMode() ? HEALER_RUSH_LINES : HEALER_LINES,
            .responseBox = level.isRushMode() ? ResponseBox() : opening(std::make_shared<boxes::HealerResponseBox>(level)),
            .mark = rules::MAP_HEALER })
{
}

void NPCHealer::answer()
{
    if (level_.isRushMode())
        level_.knight()->healNow();
    else
        BaseNPCUnit::answer();
}

NPCMerchant::NPCMerchant(rules::ILevel& level, base::Point place, const std::optional<profile::BaseSet>& setForSale)
    : BaseNPCUnit(level, std::make_shared<frames::MerchantFrame>(rules::TEAM_NPC), profile::EnemySet::get(profile::NPC_MERCHANT), place,
        { .dialogs = level.isRushMode() ? MERCHANT_RUSH_LINES : MERCHANT_LINES,
            .responseBox = !setForSale || level.isRushMode()
                ? ResponseBox()
                : opening(std::make_shared<boxes::PurchaseListResponseBox>(level, *setForSale)),
            .mark = rules::MAP_MERCHANT })
{
}

NPCDeath::NPCDeath(rules::ILevel& level, base::Point place)
    : BaseNPCUnit(level, std::make_shared<frames::TicketSellerFrame>(rules::TEAM_NPC), profile::EnemySet::get(profile::ENEMY_DEATH), place,
        { .dialogs = DEATH_LINES, .responseBox = ticketBox(level, *this), .mark = rules::MAP_DEATH, .lift = 20 })
{
}

} // namespace actors
