#include "profile/armor.h"
#include "profile/player_set.h"
#include "support/control_stage.h"
#include "support/test_folder.h"
#include "support/test_save.h"
#include "widgets/pop_ups.h"

#include <gtest/gtest.h>

namespace profile {

TEST(LevelSlot, LevelsOpenAfterOneOfThoseBefore)
{
    LLevelSlot levels;
    std::string open;
    for (const auto& level : levels.dataList())
        open += levels.getIsLocked(level->key()) ? "" : level->key() + " ";
    EXPECT_EQ(levels.dataList().size(), 50u);
    EXPECT_EQ(open, "0Av2 21 22 23 24 25 Chal_0 ");
    levels.setComplete("2Bv2", 0);
    EXPECT_FALSE(levels.getIsLocked("4"));
    levels.setUnderProgress("Chal_0");
    EXPECT_TRUE(levels.getIsLocked("Chal_7"));
    levels.setComplete("Chal_0", 1);
    EXPECT_FALSE(levels.getIsLocked("Chal_7"));
}

TEST(LevelSlot, TheBestScoreStays)
{
    LLevelSlot levels;
    levels.setUnderProgress("5");
    EXPECT_FALSE(levels.getIsNew("5") || levels.getIsCompleted("5"));
    EXPECT_TRUE(std::isnan(levels.getScoreRange("5").value()));
    levels.setComplete("5", 2);
    levels.setComplete("5", 1);
    levels.setUnderProgress("5");
    levels.setNew("5");
    EXPECT_EQ(levels.getScoreRange("5").value(), 2);
    EXPECT_FALSE(levels.getIsNew("5"));
    levels.setComplete("5", 5);
    EXPECT_EQ(levels.getScoreRange("5").ratio(), 1);
}

TEST(Save, EverythingComesBack)
{
    const TestFolder folder;
    {
        ControlStage screen;
        widgets::PopUps popUps(screen.stage);
        TestSave save(folder);
        save.player().coins().purchase(120);
        save.player().keys().purchase(2);
        EXPECT_TRUE(save.player().coins().consume(20));
        EXPECT_FALSE(save.player().coins().consume(101));
        EXPECT_EQ(popUps.all().size(), 1u) << "he is told";
        save.player().equipment().recordPlayerEquipment(PlayerSet(CAT));
        save.player().equipment().recordPurchase(*Armor::getArmorWith(CAT));
        save.player().equipment().recordUnlockSet(*Armor::getArmorWith(CAT));
        save.levels().setComplete("0Av2", 3);
        save.gameCenter.syncAllSlots();
        save.player().coins().purchase(1000); // never saved
    }
    TestSave save(folder);
    EXPECT_EQ(save.player().coins().balance(), 100);
    EXPECT_EQ(save.player().keys().balance(), 2);
    EXPECT_EQ(save.player().equipment().equipment().armor->setName(), CAT);
    EXPECT_TRUE(Armor::getArmorWith(CAT)->isPurchased());
    EXPECT_FALSE(Armor::getArmorWith(CAT)->isLocked());
    EXPECT_EQ(save.levels().getScoreRange("0Av2").value(), 3);
    EXPECT_TRUE(save.levels().getIsNew("0Bv2"));

    save.gameCenter.setLocalSlot(save::LBaseSlotData::SLOT_B, nullptr);
    EXPECT_TRUE(save.levels().getIsNew("0Av2"));
    EXPECT_EQ(save.gameCenter.getLocalSlot(3), nullptr);
}

TEST(Save, AMissingPartIsThatOfANewPlayer)
{
    LPlayerSlot player;
    save::AmfObject stored = player.toAmf();
    stored.members.back().value = { std::vector { player.keys().toAmf() } };
    player.readAmf(stored);
    EXPECT_EQ(player.coins().balance(), 0);
    EXPECT_EQ(player.equipment().helmetID, "Helmet_00019");
}

} // namespace profile
