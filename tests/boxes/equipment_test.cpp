/*
 * Buys, puts on and leafs through helmets by pressing the buttons of the equipment boxes, and then
 * compares the player's coins and equipment with what the buttons promise.
 */
#include "boxes/equipment_box.h"

#include "profile/character_equip_info.h"
#include "profile/helmet.h"
#include "support/box_stage.h"

#include <gtest/gtest.h>

using profile::Helmet;
using Box = boxes::PurchaseEquipmentResponseBox;

TEST(ItemDetailBox, SellsAnItemOnceAndPutsItOn)
{
    BoxStage test;
    profile::CharacterEquipInfo info(test.save.player().equipment().equipment());
    // The result is used without a look at end(), so the list must hold a helmet that is neither
    // locked nor bought.
    const auto* helmet = *std::find_if(
        Helmet::list().begin(), Helmet::list().end(), [](const Helmet* item) { return !item->isLocked() && !item->isPurchased(); });
    // Here purchase() adds coins to the purse, just the price of the helmet, so that the balance
    // is 0 once it is paid.
    test.save.player().coins().purchase(helmet->cost());
    const auto box = std::make_shared<Box>(Box::Mode::swap);
    box->show();
    box->compare(*helmet);
    test.advance(1);

    test.answer(std::to_string(helmet->cost()));
    EXPECT_EQ(test.save.player().coins().balance(), 0);
    EXPECT_TRUE(helmet->isPurchased());
    // Paying does not yet put the helmet on; that takes a second press, on "Equip".
    EXPECT_NE(info.currentEquipment().helmet, helmet);
    test.answer("Equip");
    EXPECT_EQ(info.currentEquipment().helmet, helmet);
    test.advance(0.4);
    EXPECT_FALSE(box->isPopUp());
}

TEST(EquipmentBox, OnlyItsButtonTakesOffWhatHeHasPutOn)
{
    BoxStage test;
    const profile::CharacterEquipInfo info(test.save.player().equipment().equipment());
    const auto box = std::make_shared<boxes::EquipmentBox>();
    box->show();
    test.advance(1);
    box->cancel(); // as Escape does
    EXPECT_TRUE(box->isRightButtonTriggered());
    test.advance(1);
    // The same box is shown again, so the flag that Escape has left true must be false after the
    // Cancel button.
    box->show();
    test.advance(1);
    test.answer("Cancel");
    EXPECT_FALSE(box->isRightButtonTriggered());
}

TEST(ItemDetailBox, IsLeafedThroughUpToTheLastOfAKind)
{
    BoxStage test;
    profile::CharacterEquipInfo info(test.save.player().equipment().equipment());
    const auto box = std::make_shared<Box>(Box::Mode::swap);
    const auto next = [&] { test.answer(""); }; // the right arrow is the topmost button without a label
    const auto& all = Helmet::list();
    box->show();
    box->compare(*all.front());
    next();
    EXPECT_EQ(info.newEquipment().helmet, all[1]);
    box->compare(*all.back());
    // At the end of the list the arrow neither wraps round to the first helmet nor runs past the
    // last.
    next();
    EXPECT_EQ(info.newEquipment().helmet, all.back());
}
