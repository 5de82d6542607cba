/*
 * Creates the player, enemies, treasure, boss and NPCs of a level and tallies them in `counts_`.
 * `createEnemy` tries the flyer factory first and falls back to `createGroundEnemy`, which gets
 * its orcs from `createOrc`. Ground enemies, treasure, bosses and NPCs are handed to
 * `addGameObject` here, while the player is only built, dressed and given to the camera.
 * `player_`, `death_` and `currentBoss_` remember the characters that other methods need again.
 */
#include "scripts/base_script.h"

#include "actors/death.h"
#include "actors/ghost.h"
#include "actors/npc_units.h"
#include "actors/orc.h"
#include "actors/treasure_unit.h"
#include "base/log.h"
#include "bosses/boss_cow.h"
#include "bosses/boss_death.h"
#include "bosses/boss_orc.h"
#include "bosses/boss_spider.h"
#include "catalog/random.h"
#include "catalog/vantor_sound_manager.h"
#include "profile/character_equip_info.h"
#include "profile/player_set.h"
#include "profile/set_names.h"
#include "profile/unit_names.h"
#include "scripts/level_rules.h"
#include "scripts/map_object.h"

namespace scripts {

namespace {

    /// Whether the name is that of an orc whom a map can place. This leaves out `ENEMY_ENTRYKNIGHT`: in low levels,
    /// `createGroundEnemy` makes him instead of an `ENEMY_KNIGHT`.
    bool isOrc(std::string_view setName)
    {
        // An unknown name finds no set and counts as no orc.
        const profile::EnemySet* set = profile::EnemySet::find(setName);
        return set && set->race == profile::Race::orc && setName != profile::ENEMY_ENTRYKNIGHT;
    }

} // namespace

actors::Player& BaseScript::createPlayer(base::Point place)
{
    ++counts_.numPlayerStartPt;
    // There is one knight however many start points a map has: a further point only moves him, so
    // the last one decides where he stands.
    if (player_) {
        player_->coordination().moveTo(place);
        return *player_;
    }
    // `player_` must be set before the calls below, because `followPlayer` and `dressPlayer` both
    // reach the knight through it.
    player_ = &create<actors::Player>(*this, place);
    player_->init();
    followPlayer();
    dressPlayer();
    return *player_;
}

void BaseScript::dressPlayer()
{
    auto& equipment = profile::CharacterEquipInfo::CURRENT_EQUIP_INFO();
    wearer_ = equipment.setPlayer([this](const profile::BaseSet& set) { return player_->equipSet(set); });
    // The order is a ranking: `playerSet_` comes first, and the stored equipment is tried only if
    // there is no such set or it could not be put on.
    const bool isDressed = (playerSet_ && player_->equipSet(*playerSet_)) || equipment.setEquipmentToPlayer();
    if (!isDressed)
        player_->equipSet(profile::PlayerSet(profile::FREEDOM)); // without any outfit he could not even walk
}

// Returns null for a name that is no ground enemy, and for a second Death. `importMarker` relies
// on this to reject the marker.
actors::BaseObject* BaseScript::createGroundEnemy(base::Point place, std::string_view setName)
{
    using namespace profile;
    actors::BaseObject* enemy = nullptr;
    if (isOrc(setName))
        enemy = &createOrc(place, setName == ENEMY_KNIGHT && level_ <= lowLevelSoldier() ? ENEMY_ENTRYKNIGHT : setName);
    else if (setName == ENEMY_GHOST || setName == ENEMY_GHOST_KING)
        enemy = &create<actors::Ghost>(*this, place, setName == ENEMY_GHOST_KING ? actors::Ghost::Rank::king : actors::Ghost::Rank::common);
    else if (setName == ENEMY_DEATH && !death_) {
        // Remembered so that the condition above fails for the next `ENEMY_DEATH`.
        death_ = &create<actors::Death>(*this, place);
        enemy = death_;
    }
    ++counts_.numEnemy;
    if (enemy)
        addGameObject(*enemy);
    return enemy;
}

actors::BaseObject* BaseScript::createEnemy(const tiled::ObjectData& object)
{
    const auto [x, y] = middleOf(object);
    // Null means that the type does not fly, so it is tried on the ground.
    if (actors::BaseObject* flyer = factories_.createFlyingEnemy({ x, y }, typeOf(object)))
        return flyer;
    // Orcs are shifted at random so that they don't all stand in the middle of their markers: a
    // random number of 0 gives a whole `TILE` to the positive side, 0.5 gives nothing, 0.75 gives
    // half a `TILE` to the negative side.
    const double aside = isOrc(typeOf(object)) ? rules::TILE * (1 - 2 * catalog::RNG().randomFloat()) : 0;
    return createGroundEnemy({ x + aside, object.y }, typeOf(object));
}

level::SimpleGameObject& BaseScript::createTreasure(const tiled::ObjectData& object)
{
    ++counts_.numTreasure;
    return addGameObject(create<actors::TreasureUnit>(*this, base::Point { middleOf(object).x, object.y }));
}

// Neither counts nor registers the orc; `createGroundEnemy` does both for him.
actors::BaseObject& BaseScript::createOrc(base::Point place, std::string_view setName)
{
    return create<actors::Orc>(*this, place, setName);
}

bosses::BaseBoss& BaseScript::createBoss(base::Point place, cycle::WaveTrigger& trigger)
{
    // The return type is spelled out because the branches create different classes, from which no
    // common type could be deduced.
    const auto make = [&]() -> bosses::BaseBoss& {
        switch (rulesOf(levelKey_).boss) {
        case Boss::cow:
            return create<bosses::BossCow>(*this, place, trigger);
        case Boss::spider:
            return create<bosses::BossSpider>(*this, place, trigger);
        case Boss::orc:
            return create<bosses::BossOrc>(*this, place, trigger);
        case Boss::death:
            return create<bosses::BossDeath>(*this, place, trigger);
        default:
            throw std::runtime_error("Level " + std::to_string(level_) + " has no boss.");
        }
    };
    // A level without a boss throws here, before the count and `currentBoss_` change.
    bosses::BaseBoss& boss = make();
    ++counts_.numBoss;
    currentBoss_ = &boss;
    return addGameObject(boss);
}

actors::BaseNPCUnit& BaseScript::createNPC(base::Point place, std::string_view setName)
{
    const auto make = [&]() -> actors::BaseNPCUnit& {
        if (setName == profile::NPC_HEALER) {
            ++counts_.numNPCHealer;
            return create<actors::NPCHealer>(*this, place);
        }
        // `nextSetForSale` also counts the merchant, so this branch has no increment of its own.
        if (setName == profile::NPC_MERCHANT)
            return create<actors::NPCMerchant>(*this, place, nextSetForSale());
        if (setName == profile::ENEMY_DEATH) {
            ++counts_.numNPCDeath;
            return create<actors::NPCDeath>(*this, place);
        }
        throw std::runtime_error("Nobody is called " + std::string(setName) + ".");
    };
    actors::BaseNPCUnit& npc = make();
    // The mark is dereferenced unchecked, so each kind of NPC made above needs one.
    topDownMap_->addLocation(place, *npc.mark());
    return addGameObject(npc);
}

/// The set that the next merchant sells; none if there are more merchants than sets.
std::optional<profile::BaseSet> BaseScript::nextSetForSale()
{
    // The old count is the index: the first merchant asks for sale 0, the second for sale 1.
    const std::string_view set = saleOf(levelKey_, static_cast<std::size_t>(counts_.numNPCMerchant++));
    if (set.empty())
        return {};
    // This only leaves a warning in the log; the merchant still sells the set.
    if (set == profile::FREEDOM)
        base::log("[WARNING] Catch error when creating merchant storage.");
    return profile::PlayerSet(set);
}

void BaseScript::startBossFight()
{
    hud_->flashScreen(0xFFFFFF);
    catalog::VantorSoundManager::CurrentManager().playBossBGM();
}

} // namespace scripts
