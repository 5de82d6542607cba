/*
 * Checks the equipment lists and what follows from wearing their items: the order in the shops,
 * complete sets, weight, armour and speed, buying and unlocking, and trying pieces on before they
 * are saved. Outfits are put together from ids or taken from a named set, and hold pointers to the
 * items. What is bought, unlocked or worn is recorded in the equipment data of a TestSave, and the
 * items answer accordingly, so those tests create the save before they ask.
 */
#include "profile/armor.h"
#include "profile/character_equip_info.h"
#include "profile/enemy_set.h"
#include "profile/equipment_data.h"
#include "profile/helmet.h"
#include "profile/player_set.h"
#include "profile/shield.h"
#include "profile/weapon.h"
#include "support/control_stage.h"
#include "support/test_save.h"
#include "widgets/pop_ups.h"

#include <gtest/gtest.h>

namespace profile {

namespace {

    // Joins the last two characters of each id, so "Armor_00019" becomes "19 ". A space follows
    // the last item too, which is why the expected texts end with one. An id needs at least two
    // characters, or the start of substr would wrap around and throw.
    template <class Item>
    std::string numbers()
    {
        std::string text;
        for (const Item* item : Item::list())
            text += std::string(item->id().substr(item->id().size() - 2)) + " ";
        return text;
    }

    BaseSet outfit(std::string_view helmet, std::string_view armor, std::string_view weapon, std::string_view shield)
    {
        return { &Helmet::getHelmet(helmet), &Armor::getArmor(armor), &Weapon::getWeapon(weapon),
            &Shield::getShield(shield) };
    }

} // namespace

TEST(Equipment, ShopsShowTheStartingItemThenPlainOnesThenOneOfEachSet)
{
    EXPECT_EQ(numbers<Armor>(), "19 02 03 04 13 12 15 21 16 08 18 06 11 17 14 05 10 09 07 20 ");
    // The lists do not follow the numbers: 19 comes first because a new player wears that piece.
    EXPECT_EQ(numbers<Helmet>(), "19 02 03 04 13 12 15 21 16 08 18 06 11 17 14 05 10 09 07 20 ");
    EXPECT_EQ(numbers<Weapon>(), "23 01 02 03 04 05 06 07 08 17 16 19 25 20 12 22 10 15 21 18 09 14 13 11 24 ");
    EXPECT_EQ(numbers<Shield>(), "20 00 01 02 03 04 05 14 13 16 22 17 19 07 18 15 10 ");
}

TEST(Equipment, BrowsingStopsAtBothEnds)
{
    const auto& list = Shield::list();
    EXPECT_EQ(&Shield::getNext(*list[6]), list[7]);
    EXPECT_EQ(&Shield::getPrev(*list[6]), list[5]);
    EXPECT_TRUE(Shield::isFirstItem(*list.front()));
    // At an end the same item comes back, so a caller has to compare or ask isFirstItem and
    // isLastItem to notice that it cannot go on.
    EXPECT_EQ(&Shield::getPrev(*list.front()), list.front());
    EXPECT_TRUE(Shield::isLastItem(*list.back()));
    EXPECT_EQ(&Shield::getNext(*list.back()), list.back());
    // A helmet can never be in the list of shields, so it serves as the foreign item.
    EXPECT_EQ(&Shield::getNext(Helmet::createSimpleHelmet({})), list.front())
        << "an item outside the list is followed by the first one";
}

TEST(Equipment, UnknownNamesAreErrors)
{
    // Weapons of the player and of enemies are looked up separately, and neither lookup knows the
    // ids of the other.
    EXPECT_THROW(Weapon::getWeapon("OrcWeapon_00001"), std::out_of_range);
    EXPECT_THROW(EnemyWeapon::getWeapon("Weapon_00001"), std::out_of_range);
    // The lookup by set name returns a pointer that is null when nothing is found, unlike the
    // lookup by id, which throws. Callers have to test it.
    EXPECT_FALSE(Armor::getArmorWith("death"));
    EXPECT_THROW(EnemySet::get("dragon"), std::out_of_range);
}

TEST(Equipment, CompleteSetsAreFound)
{
    // This is a copy, so exchanging a piece in it leaves the set itself as it was.
    BaseSet samurai = PlayerSet(SAMURAI);
    samurai.shield = &Shield::getShield("Shield_00003");
    EXPECT_TRUE(PlayerSet::isSameSet(samurai)) << "the shield does not count, because the weapon needs both hands";

    BaseSet cat = PlayerSet(CAT);
    EXPECT_TRUE(PlayerSet::isSameSet(cat));
    cat.shield = &Shield::getShield("Shield_00001");
    EXPECT_FALSE(PlayerSet::isSameSet(cat));
    // The cat starts afresh here; with the wrong shield still in place the check of the helmet
    // would prove nothing.
    cat = PlayerSet(CAT);
    cat.helmet = &Helmet::getHelmet("Helmet_00002");
    EXPECT_FALSE(PlayerSet::isSameSet(cat));

    EXPECT_FALSE(PlayerSet::isSameSet(outfit("Helmet_00002", "Armor_00002", "Weapon_00001", "Shield_00001")));
}

TEST(Equipment, PropertiesFollowFromTheOutfit)
{
    // Neighbouring rows differ in one piece to show what it adds. Weapon_00003 instead of
    // Weapon_00002 raises the weight from 6 to 8 and the armour from 5 to 7, which turns normal
    // speed into slow. Shield_00001 instead of the empty one raises the weight from 9 to 10, and
    // that is already overweight.
    const struct {
        BaseSet set;
        double weight, armor, damage;
        SpeedType speedType;
    } cases[] = {
        { PlayerSet(FREEDOM), 0, 0, 1, SpeedType::fast },
        { outfit("Helmet_00003", "Armor_00004", "Weapon_00003", "Shield_00002"), 8, 7, 1.5, SpeedType::slow },
        { outfit("Helmet_00003", "Armor_00004", "Weapon_00002", "Shield_00002"), 6, 5, 1.5, SpeedType::normal },
        { outfit("Helmet_00004", "Armor_00004", "Weapon_00008", "Shield_00000"), 9, 6, 3, SpeedType::slow },
        { outfit("Helmet_00004", "Armor_00004", "Weapon_00008", "Shield_00001"), 10, 7, 3, SpeedType::overweight },
        // The weight of a complete set is reduced by one.
        { PlayerSet(DIVINE), 9, 10, 1, SpeedType::slow },
    };
    for (const auto& expected : cases) {
        const CharacterProperties properties = calculateProperties(expected.set);
        SCOPED_TRACE(expected.set.weapon->id());
        EXPECT_EQ(properties.weight, expected.weight);
        EXPECT_EQ(properties.armor, expected.armor);
        // Armour adds to five basic points: the second outfit has 7 armour and so 12 hp.
        EXPECT_EQ(properties.hp, 5 + expected.armor);
        EXPECT_EQ(properties.damage, expected.damage);
        EXPECT_EQ(properties.speedType, expected.speedType);
    }
}

TEST(Equipment, SetsAreUnlockedTogetherAndItemsBoughtOneByOne)
{
    TestSave save;
    LEquipmentData& record = save.player().equipment();
    const Helmet& hood = *Helmet::getHelmetWith(RIDING_HOOD);
    const Armor& cape = *Armor::getArmorWith(RIDING_HOOD);
    EXPECT_EQ(hood.displayName(), "???");
    // Only the cape is handed over, yet the hood is unlocked as well, since both belong to the
    // same set. Buying, in contrast, counts for the single item.
    record.recordUnlockSet(cape);
    EXPECT_EQ(hood.displayName(), "Riding hood");
    EXPECT_FALSE(hood.isPurchased());
    record.recordPurchase(hood);
    EXPECT_TRUE(hood.isPurchased());
    EXPECT_FALSE(cape.isPurchased());

    const Weapon& axe = Weapon::getWeapon("Weapon_00005");
    // A plain item shows its name without being unlocked, but it still has to be bought.
    EXPECT_EQ(axe.displayName(), "Normal");
    EXPECT_FALSE(axe.isPurchased());
    const Shield& none = Shield::getShield("Shield_00000");
    EXPECT_EQ(none.displayName(), "-Empty-");
    // The empty shield counts as bought although no purchase was recorded, so the hand can always
    // be left free.
    EXPECT_TRUE(none.isPurchased());
}

TEST(Equipment, AnUnknownItemInTheSaveBecomesTheStartingOne)
{
    TestSave save;
    LEquipmentData& record = save.player().equipment();
    record.recordPlayerEquipment(PlayerSet(CAT));
    // The id is written straight into the record, as if it had been read from a save. Only the
    // piece that cannot be found is replaced; the armour of the cat stays.
    record.helmetID = "Helmet_77777";
    EXPECT_EQ(record.equipment().helmet->setName(), FREEDOM);
    EXPECT_EQ(record.equipment().armor->setName(), CAT);
}

TEST(CharacterEquipInfo, TriesOnOnePieceAtATime)
{
    TestSave save;
    LEquipmentData& record = save.player().equipment();
    CharacterEquipInfo info(record.equipment());
    info.setOneNewEquipment(Helmet::getHelmet("Helmet_00004"));
    info.setOneNewEquipment(Armor::getArmor("Armor_00004"));
    // The second piece was tried on over the current outfit, not over the first try, so the helmet
    // is the starting one again. The weight of 3 is that of the armour alone.
    EXPECT_EQ(info.newEquipment().helmet->setName(), FREEDOM);
    EXPECT_EQ(info.newProperties().weight, 3);
    EXPECT_EQ(info.curProperties().weight, 0);
    info.cancel();
    EXPECT_EQ(info.newEquipment(), info.currentEquipment());
    info.setOneNewEquipment(Armor::getArmor("Armor_00004"));
    // Applying makes the tried outfit the current one and also writes it to the record, while
    // cancel above only dropped it.
    info.apply();
    EXPECT_EQ(info.curProperties().weight, 3);
    EXPECT_EQ(record.armorID, "Armor_00004");
}

TEST(CharacterEquipInfo, WhatTheKnightRefusesIsNotSaved)
{
    ControlStage stage;
    widgets::PopUps popUps(stage.stage);
    // This outfit weighs 10, the first weight that is too much.
    const BaseSet heavy = outfit("Helmet_00004", "Armor_00004", "Weapon_00008", "Shield_00001");
    TestSave save;
    LEquipmentData& record = save.player().equipment();
    CharacterEquipInfo info(record.equipment());
    {
        // The callback tells whether the knight accepts an outfit. It stays connected only as long
        // as the returned connection lives, which is to the end of this block.
        const base::Connection knight = info.setPlayer([](const BaseSet& set) { return !isOverWeight(set); });
        info.setNewEquipment(heavy);
        EXPECT_FALSE(info.setEquipmentToPlayer());
        // A refusal also takes back the outfit that was tried on, so the two are equal again and
        // the record keeps the starting helmet.
        EXPECT_EQ(info.newEquipment(), info.currentEquipment());
        EXPECT_EQ(record.helmetID, "Helmet_00019");
        EXPECT_EQ(popUps.all().size(), 1) << "the player is told";
    }
    // Outside of levels there is no knight to refuse the heavy outfit, so it is saved. The result still tells that it is
    // too heavy.
    info.setNewEquipment(heavy);
    EXPECT_FALSE(info.setEquipmentToPlayer());
    EXPECT_EQ(record.helmetID, "Helmet_00004");
}

TEST(Equipment, EnemiesWearPlainPieces)
{
    const EnemySet& knight = EnemySet::get("knight");
    EXPECT_EQ(knight.helmet->frameTexture(), catalog::Sprite("character.psd/hair/be1"));
    EXPECT_EQ(knight.weapon->type(), Weapon::TYPE_QUARTER_CIRCLE_3);
    EXPECT_EQ(knight.shield->id(), "Shield_00001");
    EXPECT_EQ(knight.innerDelta, 150);
    // A ghost has an armour object without a picture but no weapon at all, so code that handles
    // enemies must expect a null weapon.
    EXPECT_FALSE(EnemySet::get("ghost").armor->frameTexture());
    EXPECT_EQ(EnemySet::get("ghost").weapon, nullptr);
}

} // namespace profile
