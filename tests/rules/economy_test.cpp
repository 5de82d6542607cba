/*
 * Earns through an Economy, swaps the local slot before recording, and expects the 30 coins once
 * in the new slot.
 */
#include "rules/economy.h"

#include "support/test_save.h"

#include <gtest/gtest.h>

namespace rules {

TEST(Economy, WhatWasEarnedGoesIntoTheSaveThatIsThereInTheEnd)
{
    TestSave save;
    Economy economy(profile::LPlayerSlot::shared());
    economy.purchaseCoins(30);
    economy.purchaseKeys(2);
    const auto fromElsewhere = std::make_shared<profile::LPlayerSlot>(save::LBaseSlotData::SLOT_A);
    // These five keys are what is expected in the end; the two bought through the economy are not
    // added to them.
    fromElsewhere->keys().purchase(5);
    save.gameCenter.setLocalSlot(save::LBaseSlotData::SLOT_A, fromElsewhere);
    for (int i = 0; i < 2; ++i) // the second call adds nothing
        economy.record();
    EXPECT_EQ(save.player().coins().balance(), 30);
    EXPECT_EQ(save.player().keys().balance(), 5);
}

} // namespace rules
