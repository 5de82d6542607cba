#include "base/array_utils.h"
#include "base/bit_operations.h"
#include "base/counter_utils.h"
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
    EXPECT_EQ(again.random(0.9), 0); // the maximum is cut to a whole number
    EXPECT_DOUBLE_EQ(again.random(2), 2 * 0.9238193037276667);
}

TEST(XORShiftStar32, IsNeverStuckWhenTheClockSeedsIt)
{
    base::XORShiftStar32 generator; // the clock may still show 0 milliseconds
    EXPECT_NE(generator.randomUint(), generator.randomUint());
}

TEST(Shuffle, KeepsEveryItemAndReachesEveryOrder)
{
    base::seedUniformRandom(7);
    std::set<std::vector<int>> orders, copies;
    for (int i = 0; i < 200; ++i) {
        std::vector<int> items { 1, 2, 3 };
        copies.insert(base::shuffled(items));
        base::shuffle(items);
        orders.insert(items);
    }
    EXPECT_EQ(orders.size(), 6u);
    EXPECT_EQ(copies, orders);
    for (std::vector<int> items : orders) {
        std::sort(items.begin(), items.end());
        EXPECT_EQ(items, (std::vector<int> { 1, 2, 3 }));
    }
}

TEST(BitOperations, ReadAndWriteFields)
{
    using Bits = base::BitOperations;
    EXPECT_EQ(Bits::readBits(0b1011'0110, 3, 4), 0b1101u);
    EXPECT_EQ(Bits::cleanBits(0xFF, 3, 4), 0b1100'0011u);
    EXPECT_EQ(Bits::setBits(0xFF, 3, 4, 0b0101), 0b1101'0111u);
    EXPECT_THROW(Bits::setBits(0, 1, 2, 4), std::out_of_range);
    EXPECT_EQ(Bits::getSmallestMultipleOf(13, 8), 16u);
    EXPECT_THROW(Bits::getSmallestMultipleOf(13, 6), std::invalid_argument);
    for (const auto& [value, length] : { std::pair { 0u, 0u }, { 1u, 1u }, { 32768u, 16u }, { 65536u, 17u }, { 4294967295u, 32u } })
        EXPECT_EQ(Bits::getLength(value), length);
    for (const auto& [value, place] : { std::pair { 0u, 0u }, { 96u, 6u }, { 200u, 4u }, { 128u, 0u } })
        EXPECT_EQ(Bits::getStartIndex(value), place);
    EXPECT_TRUE(Bits::isCollideWith(2147483648, 2147483648) && Bits::isEqualTo(2147483648, 4294967295) && !Bits::isSingleBit(0));
}

TEST(CounterUtils, PhasesTakeTurns)
{
    base::CounterUtils plain, phases(3, 0);
    EXPECT_EQ(plain.newUID() * 10 + plain.newUID(), 12u);
    std::string turns;
    for (int i = 0; i < 7; ++i)
        turns += std::to_string(phases.newPhaseID());
    EXPECT_EQ(turns, "0120120");
}

TEST(Range, ClampsWhatIsSetAndTellsOfChangesOnly)
{
    base::Range range(2, 0, 3);
    int changes = 0;
    range.onChangeValueFunc = [&] { ++changes; };
    range.setMaximum(1);
    EXPECT_EQ(range.value(), 2); // the value is limited only when it is set again
    range.setValue(2);
    range.setValue(5);
    EXPECT_EQ(range.value(), 1);
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(base::Range(-3).value(), -3); // the maximum defaults to the given value, and wins over the minimum 0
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

TEST(ArrayUtils, FindsTheFirstLetterInASortedList)
{
    const std::vector<std::string> names { "Apple", "banana", "Cherry" };
    const auto find = [&](const char* letter, const base::LetterSearch& search) {
        return base::searchFirstLetter(
            names, [](const std::string& name) { return std::string_view(name); }, letter, search);
    };
    EXPECT_EQ(find("b", {}), 1u);
    EXPECT_EQ(find("B", { .isCaseSensitive = true }), 1u) << "small letters follow all capitals, so banana is next";
    EXPECT_EQ(find("B", { .isCaseSensitive = true, .isExactSearch = true }), 3u);
    EXPECT_EQ(base::getValuesAsString({ "", "a b", "c" }), ",a%20b,c");
}

TEST(Text, ReadsCharactersAndSurvivesBrokenOnes)
{
    EXPECT_EQ(base::charactersOf("a\u00E9\u4E2D\U0001F600"), U"a\u00E9\u4E2D\U0001F600");
    EXPECT_EQ(base::utf8Of(U"a\u00E9\u4E2D\U0001F600"), "a\u00E9\u4E2D\U0001F600");
    EXPECT_EQ(base::charactersOf("\xE4\xB8x\xC3"), U"\uFFFD\uFFFDx\uFFFD");
}

} // namespace
