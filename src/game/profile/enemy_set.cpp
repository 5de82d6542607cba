#include "profile/enemy_set.h"

#include "profile/armor.h"
#include "profile/helmet.h"
#include "profile/shield.h"
#include "profile/unit_names.h"
#include "profile/weapon.h"

#include <algorithm>
#include <deque>

namespace profile {

namespace {

    struct Row {
        std::string_view name;
        Race race;
        std::string_view weapon;
        std::string_view shield;
        catalog::Sprite helmet;
        catalog::Sprite armor;
        catalog::Sprite accessory;
        double hp;
        double damage;
        SpeedType speedType;
        std::uint32_t ai;
        double delta;
        double innerDelta;
        std::uint32_t immuneEffect;
    };

    // clang-format off
    constexpr Row rows[] = {
        // name, race, weapon, shield, helmet, armor, accessory, hp, damage, speed, behaviour, reacts within, attacks within, immunities
        { ENEMY_SOLDIER, Race::orc, "OrcWeapon_00001", "", "character.psd/hair/scar", "character.psd/armor/orc1", "character.psd/accessory/suit2", 2.5, 2, SpeedType::normal, AI_PATROL | AI_APPROACH | AI_ATTACK, 250, 100, IMMUNE_POISON },
        { ENEMY_RANGER, Race::orc, "OrcWeapon_00002", "", {}, "character.psd/armor/orc3", "character.psd/accessory/arrows", 1.5, 1, SpeedType::fast, AI_ATTACK | AI_AVOID, 500, 500, IMMUNE_POISON },
        { ENEMY_ENTRYKNIGHT, Race::orc, "OrcWeapon_00003", "", "character.psd/hair/be1", "character.psd/armor/orc1", "character.psd/accessory/suit1", 2, 1, SpeedType::slow, AI_PATROL | AI_APPROACH | AI_ATTACK, 250, 150, IMMUNE_EXPLODE | IMMUNE_POISON },
        { ENEMY_KNIGHT, Race::orc, "OrcWeapon_00003", "Shield_00001", "character.psd/hair/be1", "character.psd/armor/orc1", "character.psd/accessory/suit1", 6, 2, SpeedType::slow, AI_PATROL | AI_APPROACH | AI_ATTACK | AI_BLOCK, 250, 150, IMMUNE_EXPLODE | IMMUNE_POISON },
        { ENEMY_WORKER, Race::orc, "OrcWeapon_00008", "", "character.psd/hair/be2", "character.psd/armor/orc1", "character.psd/accessory/suit3", 2.5, 1, SpeedType::fast, AI_ATTACK | AI_AVOID, 500, 500, IMMUNE_FIRE | IMMUNE_EXPLODE | IMMUNE_POISON | IMMUNE_IGNORE_SPIKE },
        { ENEMY_DEFENDER_1, Race::orc, "", "Shield_00002", "character.psd/hair/be3", "character.psd/armor/orc1", "character.psd/accessory/suit2", 2, 0, SpeedType::fast, AI_BLOCK, 250, 250, IMMUNE_EXPLODE | IMMUNE_POISON },
        { ENEMY_DEFENDER_2, Race::orc, "", "Shield_00005", "character.psd/hair/be3", "character.psd/armor/orc1", "character.psd/accessory/suit1", 2.5, 0, SpeedType::fast, AI_BLOCK | AI_AVOID, 375, 375, IMMUNE_FIRE | IMMUNE_EXPLODE | IMMUNE_POISON | IMMUNE_IGNORE_SPIKE },
        { ENEMY_WIZARD, Race::orc, "OrcWeapon_00004", "", "character.psd/hair/be4", "character.psd/armor/orc2", "character.psd/accessory/clothes", 2, 0.5, SpeedType::slow, AI_ATTACK | AI_AVOID | AI_FLASH, 500, 500, IMMUNE_FREEZE | IMMUNE_FIRE | IMMUNE_POISON },
        { ENEMY_BOMB_THROWER, Race::orc, "OrcWeapon_00006", "", "character.psd/hair/type2", "character.psd/armor/orc3", "character.psd/accessory/necklace1", 2, 2.5, SpeedType::normal, AI_ATTACK | AI_AVOID, 500, 500, IMMUNE_FIRE | IMMUNE_EXPLODE | IMMUNE_POISON },
        { ENEMY_POISON_THROWER, Race::orc, "OrcWeapon_00007", "", "character.psd/hair/type3", "character.psd/armor/orc3", "character.psd/accessory/necklace2", 2.5, 0.5, SpeedType::normal, AI_ATTACK | AI_AVOID, 500, 500, IMMUNE_POISON },
        { ENEMY_NINJA, Race::orc, "OrcWeapon_00005", "", "character.psd/hair/type5", "character.psd/armor/orc1", "character.psd/accessory/scar", 3.5, 1, SpeedType::fast, AI_PATROL | AI_APPROACH | AI_ATTACK | AI_AVOID | AI_FLASH, 250, 100, IMMUNE_FLOWING_UNIT },
        { ENEMY_GHOST, Race::ghost, "", "", {}, {}, {}, 3, 0, SpeedType::slow, AI_APPROACH | AI_ATTACK | AI_FLASH, 375, 375, IMMUNE_FLOWING_UNIT },
        { ENEMY_GHOST_KING, Race::ghost, "", "", "character.psd/hair/ghost-king", {}, {}, 7.5, 0, SpeedType::slow, AI_APPROACH | AI_ATTACK | AI_FLASH, 375, 375, IMMUNE_FLOWING_UNIT },
        { ENEMY_DEATH, Race::ghost, "DeathWeapon_00001", "", "character.psd/hair/death", {}, {}, 10.5, 2, SpeedType::normal, AI_APPROACH | AI_ATTACK | AI_FLASH, 150, 150, IMMUNE_FLOWING_UNIT },
        { NPC_MERCHANT, Race::human, "", "", "character.psd/helmet/merchant", "character.psd/armor/merchant", {}, 3000, 3, SpeedType::fast, AI_ATTACK, 0, 0, 0 },
        { NPC_HEALER, Race::human, "", "", "character.psd/helmet/healer", "character.psd/armor/healer", {}, 3000, 3, SpeedType::slow, AI_ATTACK, 0, 0, 0 },
        { NPC_MENU_KING, Race::human, "", "", "character.psd/helmet/king", "character.psd/armor/king", {}, 3000, 3, SpeedType::fast, AI_ATTACK, 0, 0, 0 },
        { NPC_MENU_SOLDIER_A, Race::human, "NPCWeapon_00004", "", "character.psd/helmet/solderA", "character.psd/armor/solderA", {}, 3000, 3, SpeedType::slow, AI_ATTACK, 0, 0, 0 },
        { NPC_MENU_SOLDIER_B, Race::human, "NPCWeapon_00001", "", "character.psd/helmet/solderB", "character.psd/armor/solderB", {}, 3000, 3, SpeedType::slow, AI_ATTACK, 0, 0, 0 },
        { NPC_MENU_WITCH, Race::human, "", "", "character.psd/helmet/witchHat", "character.psd/armor/witchCoat", {}, 3000, 3, SpeedType::slow, AI_ATTACK, 0, 0, 0 },
    };
    // clang-format on

} // namespace

const std::vector<EnemySet>& EnemySet::data()
{
    static std::deque<Helmet> helmets;
    static std::deque<Armor> armors;
    static const std::vector<EnemySet> sets = [] {
        std::vector<EnemySet> sets;
        for (const Row& row : rows) {
            const BaseSet outfit {
                &helmets.emplace_back(Helmet::createSimpleHelmet(row.helmet)),
                &armors.emplace_back(Armor::createSimpleArmor(row.armor)),
                row.weapon.empty() ? nullptr : &EnemyWeapon::getWeapon(row.weapon),
                row.shield.empty() ? nullptr : &Shield::getShield(row.shield),
                row.accessory,
            };
            sets.push_back({ outfit, row.name, row.race, row.hp, row.damage, row.speedType, row.ai, row.delta, row.innerDelta, row.immuneEffect });
        }
        return sets;
    }();
    return sets;
}

const EnemySet* EnemySet::find(std::string_view name)
{
    const auto set = std::ranges::find(data(), name, &EnemySet::name);
    return set == data().end() ? nullptr : &*set;
}

const EnemySet& EnemySet::get(std::string_view name)
{
    const EnemySet* set = find(name);
    if (!set)
        throw std::out_of_range("No enemy set is named " + std::string(name));
    return *set;
}

} // namespace profile
