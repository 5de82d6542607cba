/*
 * Checks a map that turns places in the world into cells and draws a mark only after its cell has
 * been revealed for the type of that mark. Each type has its own layer, in the order in which the
 * types were added.
 */
#include "ui/simple_top_down_map.h"

#include <gtest/gtest.h>

namespace {

TEST(SimpleTopDownMap, DrawsEachMarkOfACellOnceItIsRevealed)
{
    ui::SimpleTopDownMap map(1000, 1000, 50, 50, 0.7);
    map.addTextureType(1, nullptr);
    map.addTextureType(4, nullptr);
    EXPECT_THROW(map.addTextureType(4, nullptr), std::invalid_argument);
    const auto count = [&](int layer) { return dynamic_cast<display::Container&>(map.childAt(layer)).numChildren(); };

    map.addLocation({ 2500, 999 }, 4);
    EXPECT_EQ(count(1), 0u);
    // Both places lie in cell (2, 0), so the mark must be drawn once although the cell is revealed
    // twice.
    map.revealLocation({ 2100, 10 }, 4);
    map.revealLocation({ 2500, 999 }, 4);
    map.revealLocation({ 2500, 999 }, 1); // this cell has no mark of type 1
    map.addLocation({ 50, 1200 }, 1, ui::SimpleTopDownMap::Shown::now);
    EXPECT_EQ(count(1), 1u);
    EXPECT_EQ(count(0), 1u);
    // A cell of 1000 is drawn 50 * 0.7 = 35 wide, so column 2 starts at 70. A free child is placed
    // exactly instead: 2500 / 1000 * 35 = 87.5.
    EXPECT_EQ(dynamic_cast<display::Container&>(map.childAt(1)).childAt(0).x(), 70);

    map.addChildLocateAt(std::make_shared<display::Container>(), { 2500, 999 });
    EXPECT_DOUBLE_EQ(map.childAt(2).x(), 87.5);
    EXPECT_DOUBLE_EQ(map.childAt(2).y(), 34.965);
}

} // namespace
