#include "base/random.h"
#include "base/range.h"
#include "base/text.h"

namespace {

TEST(XORShiftStar32, GivesTheSameSequenceEverywhere)
{
    base::XORShiftStar32 generator(1);
    for (const std::uint32_t expected : { 2227738421u, 1710121616u, 3967773696u, 3981279232u, 2872948224u, 2411604480u })
        EXPECT_EQ(generator.randomUint(), expected);

    base::XORShiftStar32 again(1);
    EXPECT_EQ(again.randomFloat(), 0.5186857705746512);
    EXPECT_EQ(again.random(0.9), 0); // a maximum is a whole number
    EXPECT_DOUBLE_EQ(again.random(2), 2 * 0.9238193037276667);
}

TEST(XORShiftStar32, IsNeverStuckWhenTheClockSeedsIt)
{
    base::XORShiftStar32 generator; // made in the first millisecond of this program
    EXPECT_NE(generator.randomUint(), generator.randomUint());
}

TEST(Shuffle, KeepsEveryItemAndReachesEveryOrder)
{
    base::seedUniformRandom(7);
    std::set<std::vector<int>> orders;
    for (int i = 0; i < 200; ++i) {
        std::vector<int> items { 1, 2, 3 };
        base::shuffle(items);
        orders.insert(items);
    }
    EXPECT_EQ(orders.size(), 6u);
    for (std::vector<int> items : orders) {
        std::sort(items.begin(), items.end());
        EXPECT_EQ(items, (std::vector<int> { 1, 2, 3 }));
    }
}

TEST(Range, ClampsWhatIsSetAndTellsOfChangesOnly)
{
    base::Range range(2, 0, 3);
    int changes = 0;
    range.onChangeValueFunc = [&] { ++changes; };
    range.setMaximum(1);
    EXPECT_EQ(range.value(), 2); // until the next set
    range.setValue(2);
    range.setValue(5);
    EXPECT_EQ(range.value(), 1);
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(base::Range(-3).value(), -3); // the maximum wins over the minimum 0
}

TEST(Scale, IsReadInWholeUnits)
{
    base::Scale stars(0, 0, 5, 0.5);
    stars.setValue(1.3);
    EXPECT_EQ(stars.value(), 1);
    EXPECT_EQ(stars.step(), 2);
    EXPECT_EQ(stars.ratio(), 0.2);
    stars.setMaximum(2.9);
    EXPECT_EQ(stars.maximum(), 2.5);
}

TEST(Text, IsEncodedForAddresses)
{
    EXPECT_EQ(base::urlEncode("a b/\xC3\xA9-_.~\r\n\r"), "a%20b%2F%C3%A9-_.~%0A%0A");
    EXPECT_EQ(base::urlDecode("a%20b%2F%c3%A9%%4%zz%"), "a b/\xC3\xA9%%4%zz%");
}

TEST(Text, ReadsCharactersAndSurvivesBrokenOnes)
{
    EXPECT_EQ(base::charactersOf("a\u00E9\u4E2D\U0001F600"), U"a\u00E9\u4E2D\U0001F600");
    EXPECT_EQ(base::utf8Of(U"a\u00E9\u4E2D\U0001F600"), "a\u00E9\u4E2D\U0001F600");
    EXPECT_EQ(base::charactersOf("\xE4\xB8x\xC3"), U"\uFFFD\uFFFDx\uFFFD");
}

} // namespace
