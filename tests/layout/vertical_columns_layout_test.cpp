/*
 * Lays five equal items out in columns, first by a repeating pattern of column lengths and then by
 * a greatest height, and checks sizes and positions.
 */
#include "layout/vertical_columns_layout.h"

#include "display/quad.h"

TEST(VerticalColumnsLayout, FollowsThePatternAndCentresTheColumns)
{
    std::vector<std::shared_ptr<display::Quad>> quads;
    widgets::Layout::Items items;
    for (int i = 0; i < 5; ++i)
        items.push_back(quads.emplace_back(std::make_shared<display::Quad>(50, 80)).get());
    layout::VerticalColumnsLayout columns;
    columns.pattern = { 1, 1, 2 };
    columns.verticalAlign = widgets::VerticalAlign::middle;
    // The columns hold 1, 1, 2 and, as the pattern starts again, 1 item. The longest is 160 high,
    // so a single item starts at (160 - 80) / 2 = 40.
    EXPECT_EQ(columns.layOut(items, {}), (base::Point { 200, 160 }));
    EXPECT_EQ(quads[1]->bounds(), (base::Rectangle { 50, 40, 50, 80 }));
    EXPECT_EQ(quads[3]->bounds(), (base::Rectangle { 100, 80, 50, 80 }));
    EXPECT_EQ(quads[4]->x(), 150);
    // The middle of the item, 150 + 25, less half of the view.
    EXPECT_EQ(columns.scrollPositionFor(4, items, { 100, 100 }).x, 125);

    columns.maxHeight = 170; // two items fit into a column
    EXPECT_EQ(columns.layOut(items, {}), (base::Point { 150, 160 }));
    EXPECT_EQ(quads[3]->bounds(), (base::Rectangle { 50, 80, 50, 80 }));
    // With `maxHeight` set, this question is refused.
    EXPECT_THROW(columns.scrollPositionFor(4, items, { 100, 100 }), std::logic_error);
}
