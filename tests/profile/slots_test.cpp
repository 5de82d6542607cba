/*
 * Checks the slots that hold the progress of a player: which levels are open, how scores and best
 * times are kept, and how both slots are written and read back. The level rules are tested on
 * slots in memory. The tests of whole saves write to a folder, close everything and open the same
 * folder again, because only then do the values come from the files. Others change the stored
 * object between toAmf and readAmf to imitate data of an older or newer game.
 */
#include "base/encoding.h"
#include "profile/armor.h"
#include "profile/best_times.h"
#include "profile/player_set.h"
#include "support/control_stage.h"
#include "support/test_folder.h"
#include "support/test_save.h"
#include "widgets/pop_ups.h"

#include <gtest/gtest.h>

namespace profile {

namespace {

    // A knight with 100 coins and 2 keys. He wears the set of the cat, which is unlocked; its armour is bought.
    constexpr const char* PLAYER_OF_THE_FIRST_VERSION = "CkMXUGxheWVyIFNsb3QPX3Nsb3RJRAlfa2V5I19oYXNTYXZlZFJldmlzaW9uE19kYXRhTGlzdAQBBgEDEAcAJ0lHYW1lQ2VudGVyU2xvdERhdGEKQxdMIE"
                                                        "NvaW4gRGF0YQIEBggE/////gYLTENPSU4DEAMACgpTM0xvY2FsRGF0YSBDb25zdW1hYmxlIERhdGECBAYZX3B1cmNoYXNlQW10F19jb25zdW1lQW10BP//"
                                                        "//4GSTNBRkUyRDM3LTkyNkItMTJCNi01M0M4LURERkE0Rjc5QkVGNgMFQFkAAAAAAAAFAAAAAAAAAAAKQxVMIEtleSBEYXRhAgQGCAT////+BglMS0VZAx"
                                                        "ADAAoKCQT////+BhYDBUAAAAAAAAAABQAAAAAAAAAACoEDIUwgRXF1aXBtZW50IERhdGECBAYIEV9hcm1vcklEE19oZWxtZXRJRBNfd2VhcG9uSUQTX3No"
                                                        "aWVsZElEBP////4GFUxFUVVJUE1FTlQDEAUACgpDLUxvY2FsRGF0YSBCb29sZWFuIERhdGECBAYNX3ZhbHVlBP////4GK0FybW9yXzAwMDE2aXNQdXJjaG"
                                                        "FzZQMDChUE/////gYXY2F0aXNVbmxvY2sDAwYXQXJtb3JfMDAwMTYGGUhlbG1ldF8wMDAxNgYZV2VhcG9uXzAwMDIwBhlTaGllbGRfMDAwMTc=";

    // "0Av2" is completed with three stars, "0Bv2" was begun.
    constexpr const char* LEVELS_OF_THE_FIRST_VERSION = "CkMVTGV2ZWwgU2xvdA9fc2xvdElECV9rZXkjX2hhc1NhdmVkUmV2aXNpb24TX2RhdGFMaXN0BAIGAQMQZQAnSUdhbWVDZW50ZXJTbG90RGF0YQpTKUxvY2"
                                                        "FsRGF0YSBMZXZlbCBEYXRhAgQGDV9pc05ldw1fc2NvcmUE/////gYJMEF2MgMCBUAIAAAAAAAACgUE/////gYJMEJ2MgMCBX/4AAAAAAAACgUE/////gYJ"
                                                        "MUF2MgMDBX/4AAAAAAAACgUE/////gYJMEN2MgMDBX/4AAAAAAAACgUE/////gYJMUJ2MgMDBX/4AAAAAAAACgUE/////gYJMkF2MgMDBX/4AAAAAAAACg"
                                                        "UE/////gYJMkJ2MgMDBX/4AAAAAAAACgUE/////gYJM0F2MgMDBX/4AAAAAAAACgUE/////gYJM0J2MgMDBX/4AAAAAAAACgUE/////gYDNAMDBX/4AAAA"
                                                        "AAAACgUE/////gYDNQMDBX/4AAAAAAAACgUE/////gYJNkF2MgMDBX/4AAAAAAAACgUE/////gYJNkJ2MgMDBX/4AAAAAAAACgUE/////gYJN0F2MgMDBX"
                                                        "/4AAAAAAAACgUE/////gYJN0J2MgMDBX/4AAAAAAAACgUE/////gYJOEF2MgMDBX/4AAAAAAAACgUE/////gYJOEJ2MgMDBX/4AAAAAAAACgUE/////gYD"
                                                        "OQMDBX/4AAAAAAAACgUE/////gYFMTADAwV/+AAAAAAAAAoFBP////4GCzExQXYyAwMFf/gAAAAAAAAKBQT////+BgsxMUJ2MgMDBX/4AAAAAAAACgUE//"
                                                        "///gYLMTJBdjIDAwV/+AAAAAAAAAoFBP////4GCzEyQnYyAwMFf/gAAAAAAAAKBQT////+BgUxMwMDBX/4AAAAAAAACgUE/////gYFMTQDAwV/+AAAAAAA"
                                                        "AAoFBP////4GBTE1AwMFf/gAAAAAAAAKBQT////+BgsxNkF2MgMDBX/4AAAAAAAACgUE/////gYLMTZCdjIDAwV/+AAAAAAAAAoFBP////4GBTE3AwMFf/"
                                                        "gAAAAAAAAKBQT////+BgUxOAMDBX/4AAAAAAAACgUE/////gYFMTkDAwV/+AAAAAAAAAoFBP////4GBTIwAwMFf/gAAAAAAAAKBQT////+BgUyMQMDBX/4"
                                                        "AAAAAAAACgUE/////gYFMjIDAwV/+AAAAAAAAAoFBP////4GBTIzAwMFf/gAAAAAAAAKBQT////+BgUyNAMDBX/4AAAAAAAACgUE/////gYFMjUDAwV/+A"
                                                        "AAAAAAAAoFBP////4GDUNoYWxfMAMDBX/4AAAAAAAACgUE/////gYNQ2hhbF8xAwMFf/gAAAAAAAAKBQT////+Bg1DaGFsXzIDAwV/+AAAAAAAAAoFBP//"
                                                        "//4GDUNoYWxfMwMDBX/4AAAAAAAACgUE/////gYPQ2hhbF80QQMDBX/4AAAAAAAACgUE/////gYPQ2hhbF80QgMDBX/4AAAAAAAACgUE/////gYPQ2hhbF"
                                                        "80QwMDBX/4AAAAAAAACgUE/////gYPQ2hhbF81QQMDBX/4AAAAAAAACgUE/////gYPQ2hhbF81QgMDBX/4AAAAAAAACgUE/////gYPQ2hhbF81QwMDBX/4"
                                                        "AAAAAAAACgUE/////gYNQ2hhbF82AwMFf/gAAAAAAAAKBQT////+Bg1DaGFsXzcDAwV/+AAAAAAAAAoFBP////4GDUNoYWxfOAMDBX/4AAAAAAAA";

} // namespace

TEST(LevelSlot, LevelsOpenAfterOneOfThoseBefore)
{
    LLevelSlot levels;
    // These two are open in a new slot, since otherwise no level could ever be reached.
    for (const char* first : { "0Av2", "Chal_0" })
        EXPECT_FALSE(levels.getIsLocked(first)) << first;
    for (const char* later : { "0Bv2", "4", "20", "Chal_1" })
        EXPECT_TRUE(levels.getIsLocked(later)) << later;
    // A score of 0 still counts as completed and opens the next level.
    levels.setComplete("2Bv2", 0);
    EXPECT_FALSE(levels.getIsLocked("4"));
    // Beginning a level opens nothing; only completing it does.
    levels.setUnderProgress("Chal_0");
    EXPECT_TRUE(levels.getIsLocked("Chal_7"));
    levels.setComplete("Chal_0", 1);
    EXPECT_FALSE(levels.getIsLocked("Chal_7"));
}

TEST(LevelSlot, ALevelMayNeedAllOfThoseBefore)
{
    LGroupLevelData levels;
    levels.setUnlockedBy("c", { "a", "b" }, LGroupLevelData::Needs::all);
    levels.setComplete("a", 1);
    EXPECT_TRUE(levels.getIsLocked("c"));
    levels.setComplete("b", 0);
    EXPECT_FALSE(levels.getIsLocked("c"));
    EXPECT_EQ(levels.totalCompleteLevels(), 2);
    // The condition of a level can be set only once. A second call throws instead of replacing the
    // first.
    EXPECT_THROW(levels.setUnlockedBy("c", { "a" }), std::logic_error);
}

TEST(LevelSlot, OldKeysHandTheirScoresOn)
{
    LLevelSlot levels;
    // Builds the data of a group that knows only the old key "1", with a score of 5.
    save::AmfObject stored = LGroupLevelData({}, 2, { std::make_shared<LLevelData>("1") }).setComplete("1", 5).toAmf();
    // The group was written under its own class name. With the alias of the level slot it is read
    // as the data of such a slot.
    stored.alias = levels.classAliasName();
    levels.readAmf(stored);
    // Both new keys receive the score of the old one. The 5 arrives as 3, the highest score of a
    // level.
    levels.adjustLevels("1", { "1Av2", "1Bv2" });
    EXPECT_EQ(levels.getChild("1Av2").score(), 3);
    EXPECT_EQ(levels.getChild("1Bv2").score(), 3);
}

TEST(BestTimes, OnlyRealTimesCount)
{
    machine::Stores stores({});
    // NaN comes first on purpose: if it were stored, a plain comparison would be false for every
    // later time and none could replace it. Then 40 is taken, 31.5 beats it and 35 is too slow.
    for (const double seconds : { std::nan(""), 40.0, 31.5, 35.0 })
        setLocalBestTime("4", seconds);
    // The text shows seconds and hundredths, so 31.5 becomes 31:50.
    EXPECT_EQ(getLocalBestTimeInString("4"), "31:50");
    EXPECT_EQ(getLocalBestTimeInString("5"), "--:--");
    // Best times are not kept for each kind of play, and asking for another kind is an error
    // rather than an empty time.
    EXPECT_THROW(getLocalBestTimeInString("5", Play::other), std::invalid_argument);
}

TEST(LevelSlot, TheBestScoreStays)
{
    LLevelSlot levels;
    levels.setUnderProgress("5");
    // A level that was begun is in a state of its own, neither new nor completed, and its score is
    // NaN until it is completed.
    EXPECT_FALSE(levels.getIsNew("5") || levels.getIsCompleted("5"));
    EXPECT_TRUE(std::isnan(levels.getScoreRange("5").value()));
    levels.setComplete("5", 2);
    // None of these calls may take anything back: a lower score, a new start and the mark as new
    // all leave the 2 in place.
    levels.setComplete("5", 1);
    levels.setUnderProgress("5");
    levels.setNew("5");
    EXPECT_EQ(levels.getScoreRange("5").value(), 2);
    EXPECT_FALSE(levels.getIsNew("5"));
    levels.setComplete("5", 5);
    // A score of 5 is above the range and is cut to its upper end, so the ratio is 1 and not more.
    EXPECT_EQ(levels.getScoreRange("5").ratio(), 1);
}

TEST(Save, EverythingComesBack)
{
    const TestFolder folder;
    {
        ControlStage screen;
        // The pop-ups must exist before the coins are spent, because the alert is counted below.
        widgets::PopUps popUps(screen.stage);
        TestSave save(folder);
        save.player().coins().purchase(120);
        save.player().keys().purchase(2);
        // Of the 120 coins 100 remain. The next call asks for 101, which is refused as a whole and
        // takes nothing.
        EXPECT_TRUE(save.player().coins().consume(20));
        EXPECT_FALSE(save.player().coins().consume(101));
        EXPECT_EQ(popUps.all().size(), 1u) << "an alert tells the player that he has too few coins";
        save.player().equipment().recordPlayerEquipment(PlayerSet(CAT));
        save.player().equipment().recordPurchase(*Armor::getArmorWith(CAT));
        save.player().equipment().recordUnlockSet(*Armor::getArmorWith(CAT));
        save.levels().setComplete("0Av2", 3);
        save.gameCenter.syncAllSlots();
        save.player().coins().purchase(1000); // never saved
    }
    // The first save is closed by now, so this one can know only what is in the folder. The 1000
    // coins came after the sync and are gone.
    TestSave save(folder);
    EXPECT_EQ(save.player().coins().balance(), 100);
    EXPECT_EQ(save.player().keys().balance(), 2);
    EXPECT_EQ(save.player().equipment().equipment().armor->setName(), CAT);
    EXPECT_TRUE(Armor::getArmorWith(CAT)->isPurchased());
    EXPECT_FALSE(Armor::getArmorWith(CAT)->isLocked());
    EXPECT_EQ(save.levels().getScoreRange("0Av2").value(), 3);
    // Completing 0Av2 has opened 0Bv2, which nobody has begun yet.
    EXPECT_TRUE(save.levels().getIsNew("0Bv2"));

    // Setting the levels to null puts a fresh slot in their place, so levels() can still be used
    // afterwards. A slot number that is not in use gives null.
    save.gameCenter.setLocalSlot(save::LBaseSlotData::SLOT_B, nullptr);
    EXPECT_TRUE(save.levels().getIsNew("0Av2"));
    EXPECT_EQ(save.gameCenter.getLocalSlot(3), nullptr);
}

TEST(Save, WhatTheFirstVersionWroteIsRead)
{
    const TestFolder folder;
    {
        // The stores are closed at the end of the block, before TestSave opens the same folder.
        machine::Stores stores(folder);
        stores.writeObject("Game Center Save1", *base::decodeBase64(PLAYER_OF_THE_FIRST_VERSION));
        stores.writeObject("Game Center Save2", *base::decodeBase64(LEVELS_OF_THE_FIRST_VERSION));
    }
    TestSave save(folder);
    EXPECT_EQ(save.player().coins().balance(), 100);
    EXPECT_EQ(save.player().keys().balance(), 2);
    EXPECT_EQ(save.player().equipment().equipment().armor->setName(), CAT);
    EXPECT_TRUE(Armor::getArmorWith(CAT)->isPurchased());
    EXPECT_FALSE(Armor::getArmorWith(CAT)->isLocked());
    EXPECT_EQ(save.levels().dataList().size(), 50u);
    EXPECT_EQ(save.levels().getScoreRange("0Av2").value(), 3);
    // The level was begun, which must survive reading as a state between new and completed.
    EXPECT_FALSE(save.levels().getIsNew("0Bv2") || save.levels().getIsCompleted("0Bv2"));
    // What was just read is equal to what is stored, so neither slot may count as changed.
    EXPECT_TRUE(save.player().hasSavedRevision() && save.levels().hasSavedRevision());
}

TEST(Save, AMissingPartIsThatOfANewPlayer)
{
    LPlayerSlot player;
    save::AmfObject stored = player.toAmf();
    // The last member holds the list of the parts. It is replaced by a list with the keys alone,
    // so coins and equipment are absent from the data.
    stored.members.back().value = { std::vector { player.keys().toAmf() } };
    player.readAmf(stored);
    // The parts that were not found have the values of a new player, and reading does not fail
    // because of them.
    EXPECT_EQ(player.coins().balance(), 0);
    EXPECT_EQ(player.equipment().helmetID, "Helmet_00019");
}

TEST(Save, APartOfANewerGameStaysInIt)
{
    LPlayerSlot newer;
    // A slot made by this game has no part with the key "LPET", so the other slot meets it as
    // something unknown.
    newer.addChild(std::make_shared<save::LBooleanData>("LPET", 0, true));
    newer.setRevisionSaved();
    LPlayerSlot player;
    player.readAmf(newer.toAmf());
    // Meeting an unknown part must not mark the slot as changed.
    EXPECT_TRUE(player.hasSavedRevision());
    // Comparing the encoded bytes proves that the unknown part is written again with its value and
    // in its old place, so playing with this game does not remove it from the save.
    EXPECT_EQ(save::encodeAmf(player.toAmf()), save::encodeAmf(newer.toAmf()));
}

} // namespace profile
