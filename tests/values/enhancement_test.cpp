/*
 * Checks which enhancement a collection keeps for a code, when it counts as active, and what it
 * does to a property in a step. Codes are bits that can be combined in one query. Activity is
 * settled in update(), so the tests step the collection before they look at the effect.
 */
#include "values/enhancement.h"

using values::BaseEnhancement;
using values::EnhancementCollection;

namespace {

bool set(EnhancementCollection& collection, int priority, std::uint32_t code = 4)
{
    return collection.setEnhancement(std::make_unique<BaseEnhancement>(code, priority));
}

TEST(EnhancementCollection, HasOneForEachCodeByPriority)
{
    EnhancementCollection collection;
    EXPECT_TRUE(set(collection, 0));
    EXPECT_TRUE(set(collection, 5));
    EXPECT_FALSE(set(collection, 3));
    // An equal priority is not enough to replace an enhancement; it must be higher, as 6 is below.
    EXPECT_FALSE(set(collection, 5));
    EXPECT_TRUE(set(collection, 6));
    collection.getEnhancement(4)->dispose();
    EXPECT_TRUE(set(collection, BaseEnhancement::FIXED)) << "a disposed enhancement can always be replaced";
    EXPECT_FALSE(set(collection, 99));
    collection.deactivate(4);
    EXPECT_TRUE(set(collection, 0));
    EXPECT_EQ(collection.children().size(), 1u);
}

TEST(EnhancementCollection, KnowsWhatIsActive)
{
    EnhancementCollection collection;
    set(collection, 0, 2);
    set(collection, 0, 4);
    EXPECT_FALSE(collection.hasActivatedEnhancement()) << "an enhancement becomes active at its first update";
    collection.update();
    EXPECT_TRUE(collection.getActivated(6));
    collection.deactivate(2);
    // No enhancement has code 8, so its bit shows at once (4 + 8 = 12) but is gone after the next
    // update.
    collection.activate(8);
    EXPECT_EQ(collection.currentActivatedEnhancement(), 12u);
    collection.update();
    EXPECT_EQ(collection.currentActivatedEnhancement(), 4u);
    collection.deactivateAll();
    EXPECT_FALSE(collection.hasActivatedEnhancement());
}

TEST(BaseEnhancement, ActsInEachStep)
{
    values::NumericProperty hp(1);
    hp.setSubvalues(0, 2, 2);
    EnhancementCollection collection;
    collection.setEnhancement(std::make_unique<BaseEnhancement>(1, 0, BaseEnhancement::RegenerateFunc(hp, 0.4)));
    collection.update();
    EXPECT_EQ(hp.value(), 1.4);
    collection.reverseActivate(1);
    collection.update();
    EXPECT_EQ(hp.value(), 1.4);
    collection.reverseActivate(1);
    // Three steps of 0.4 from 1.4 would give 2.6, but the ceiling holds the value at 2.
    for (int i = 0; i < 3; ++i)
        collection.update();
    EXPECT_EQ(hp.value(), 2);
}

} // namespace
