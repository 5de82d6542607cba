/*
 * Checks the arithmetic of the layout classes with rectangles worked out by hand. `GUIDesigner`
 * keeps named areas within its bounds, and a content rectangle that shrinks as areas are set along
 * its sides; nodes are then placed, aligned or fitted in those areas. Highlighters write their
 * areas into such a plan one after another, so their order matters. `GUIGrid` stacks rows of named
 * cells and docks the whole on the stage. Where a test creates a `Stage`, its size enters the
 * results.
 */
#include "layout/gui_grid.h"
#include "layout/highlighter.h"

#include "display/quad.h"
#include "display/stage.h"

#include <gtest/gtest.h>

using namespace layout;
using base::Border;
using base::Rectangle;

TEST(GUIDesigner, TheContentGivesWayToEachNamedSide)
{
    GUIDesigner plan({ 0, 0, 400, 300 });
    plan.set("top", { 0, 0, 400, 50 });
    EXPECT_EQ(plan.content(), (Rectangle { 0, 50, 400, 250 }));
    plan.set("left", { 0, 50, 80, 250 });
    EXPECT_EQ(plan.content(), (Rectangle { 80, 50, 320, 250 }));
    // Of this area only the height counts. Its width of 60 lies within the 80 that "left" has
    // already taken, so the content keeps its x and loses 50 at the bottom.
    plan.set("corner", { 0, 250, 60, 50 });
    EXPECT_EQ(plan.content(), (Rectangle { 80, 50, 320, 200 }));
    // An area that touches no side of the content takes nothing away from it.
    plan.set("middle", { 190, 140, 20, 20 });
    EXPECT_EQ(plan.content(), (Rectangle { 80, 50, 320, 200 }));
    // `setContent` stores the present content under a name. "late" is set afterwards and no longer
    // changes that area.
    plan.setContent("CONTENT").set("late", { 300, 0, 100, 300 });
    EXPECT_EQ(plan.getRect({ "CONTENT" }), (Rectangle { 80, 50, 320, 200 }));
    // A name can be set only once, and asking for an unknown name fails in the same way.
    EXPECT_THROW(plan.set("late", {}), std::invalid_argument);
    EXPECT_THROW(plan.getRect({ "nowhere" }), std::invalid_argument);
}

TEST(GUIDesigner, RowsAndCellsShareWhatIsLeft)
{
    GUIDesigner plan({ 0, 0, 400, 200 });
    // The fixed row leaves 200 - 40 = 160, so each `SHARE` row is 80 high. In the first row 400 -
    // 100 - 20 = 280 remains for "b" and "c", which makes 140 each. A `SPACE` takes up room but
    // leaves no area behind.
    plan.buildStructure({ { SHARE, { { "a", 100 }, { "b" }, { GUIDesigner::SPACE, 20 }, { "c" } } }, { 40 }, { SHARE, { { "d" } } } });
    EXPECT_EQ(plan.getRect({ "b" }), (Rectangle { 100, 0, 140, 80 }));
    EXPECT_EQ(plan.getRect({ "c", "d" }), (Rectangle { 0, 0, 400, 200 }));
    EXPECT_FALSE(plan.has(GUIDesigner::SPACE));

    GUIDesigner buttons({ 0, 0, 400, 40 });
    // A single cell is centred, (400 - 125) / 2 = 137.5, while the second of two ends at the right
    // edge, 400 - 125 = 275. A count of zero still gives one area, which is the whole.
    buttons.splitHorizontal("one", 1, 125).splitHorizontal("two", 2, 125).splitVertical("none", 0);
    EXPECT_EQ(buttons.getRect({ "one_0" }).x, 137.5);
    EXPECT_EQ(buttons.getRect({ "two_1" }).x, 275);
    EXPECT_EQ(buttons.getRect({ "none_0" }), (Rectangle { 0, 0, 400, 40 }));

    GUIDesigner inProportion({ 0, 0, 400, 40 });
    // Sizes are weights here. The only row gets the full height whatever its 7 says, and "b" gets
    // 3 of 4 parts of 400.
    inProportion.buildStructure({ { 7, { { "a", 1 }, { "b", 3 } } } }, {}, {}, Sizes::inProportion);
    EXPECT_EQ(inProportion.getRect({ "b" }), (Rectangle { 100, 0, 300, 40 }));
}

TEST(GUIDesigner, PlacesNodes)
{
    const GUIDesigner plan({ 10.7, 20.2, 100.9, 50.5 });
    display::Quad node;
    plan.place(node, {});
    EXPECT_EQ(node.bounds(), (Rectangle { 10, 20, 100, 50 }));
    // Negative insets enlarge the area: each side moves out by 5, so width and height grow by 10.
    plan.place(node, {}, Insets::inflate(-5, -5));
    EXPECT_EQ(node.bounds(), (Rectangle { 5, 15, 110, 60 }));

    const GUIDesigner room({ 0, 0, 200, 100 });
    display::Quad first(50, 10), second(30, 10);
    // The widths and one gap make 50 + 10 + 30 = 90, so the first node starts at (200 - 90) / 2 =
    // 55. The null entry has no width but keeps its gap, which puts the second node at 55 + 50 + 2
    // * 10 = 125.
    room.alignMultiple({ &first, nullptr, &second }, {}, widgets::Direction::horizontal, Border::TOP_CENTER, 10);
    EXPECT_EQ(first.x(), 55);
    EXPECT_EQ(second.x(), 125);
    room.align(first, {}, Border::BOTTOM_RIGHT, 5);
    EXPECT_EQ(first.x(), 145);
    EXPECT_EQ(first.y(), 85);

    display::Quad picture(100, 50);
    const GUIDesigner screen({ 0, 0, 400, 300 });
    // The smaller of 400 / 100 and 300 / 50 is the scale, 4. The picture becomes 200 high and is
    // centred in the 300.
    screen.fit(picture, {}, GUIDesigner::Fit::inside);
    EXPECT_EQ(picture.bounds(), (Rectangle { 0, 50, 400, 200 }));
}

TEST(GUIDesigner, AnswersForItsAreas)
{
    const display::Stage stage(480, 320);
    GUIDesigner plan = GUIDesigner::createGUI({ 0, 0, 400, 300 }, { 10, 20, 30, 40 });
    EXPECT_EQ(plan.bounds(), (Rectangle { 10, 20, 360, 240 }));
    // The stage is 480 wide, and (480 - 400 - 10) / 2 = 35 remains on each side.
    EXPECT_EQ(GUIDesigner::calculatePadding(widgets::Direction::horizontal, 400, 10), 35);
    plan.set("a", { 10, 20, 100, 40 });
    EXPECT_EQ(plan.getPoint({ "a" }), (base::Point { 10, 20 }));
    EXPECT_EQ(plan.getPoint({ "a" }, Border::MIDDLE_CENTER), (base::Point { 60, 40 }));
    // Without a border flag the point is the bottom right corner, 10 + 100 and 20 + 40.
    EXPECT_EQ(plan.getPoint({ "a" }, 0), (base::Point { 110, 60 }));
    display::Quad node(1, 1);
    // The length is 100 less 5 at both ends. It is returned and also set as the width of the nodes
    // in the list.
    EXPECT_EQ(plan.getLength(widgets::Direction::horizontal, { "a" }, Insets::inflate(5, 0), { &node }), 90);
    EXPECT_EQ(node.width(), 90);

    plan.setContentLocked(true);
    // A copy takes over the areas but neither the lock nor the content, which starts again as the
    // full bounds.
    GUIDesigner copy = plan.clone();
    EXPECT_EQ(copy.content(), plan.bounds());
    EXPECT_FALSE(copy.isContentLocked());
    EXPECT_EQ(copy.getRect({ "a" }), plan.getRect({ "a" }));

    const GUIDesigner tablet({ 0, 0, 960, 640 });
    // The smaller ratio of the sides decides, and it is taken down to a step: 2048 / 960 = 2.13
    // gives 2, 800 / 640 = 1.25 gives 1 and 480 / 640 = 0.75 gives 0.5.
    EXPECT_EQ(tablet.getTabletMultiplier({ 2048, 1536 }), 2);
    EXPECT_EQ(tablet.getTabletMultiplier({ 1280, 800 }), 1);
    EXPECT_EQ(tablet.getTabletMultiplier({ 800, 480 }), 0.5);
    EXPECT_EQ(GUIDesigner({ 0, 0, 400, 300 }).fit(Rectangle { 0, 0, 100, 50 }, {}, GUIDesigner::Fit::inside), (Rectangle { 0, 50, 400, 200 }));
}

TEST(GUIDesigner, AlignsOddCases)
{
    const GUIDesigner room({ 0, 0, 200, 100 });
    display::Quad node(50, 10), other(30, 10);
    // Centred at (200 - 50) / 2 = 75, then 5 to the left.
    room.align(node, {}, Border::CENTER | Border::RIGHT, 5);
    EXPECT_EQ(node.x(), 70) << "centred, then moved away from the right";
    room.alignMultiple({ &node, &other }, {}, widgets::Direction::horizontal, Border::TOP_LEFT, SHARE);
    EXPECT_EQ(other.x(), 0) << "with `SHARE` as the gap, each node is aligned by itself";
    display::Quad shadow(50, 10), shadowOfOther(30, 10);
    // The last list names the nodes to be moved in place of those measured. So `other` stays at 0,
    // and its shadow goes to 50 + 10 = 60.
    room.alignMultiple({ &node, &other }, {}, widgets::Direction::horizontal, Border::TOP_LEFT, 10, {}, { &shadow, &shadowOfOther });
    EXPECT_EQ(other.x(), 0);
    EXPECT_EQ(shadowOfOther.x(), 60);
    widgets::Control large;
    large.setSize(20, 20);
    large.setScale(2);
    // The scaled control is 20 * 2 = 40 wide, and with the gap the next place is 50. A null in the
    // last list is allowed.
    room.alignMultiple({ &large, &other }, {}, widgets::Direction::horizontal, Border::TOP_LEFT, 10, {}, { nullptr, &shadow });
    EXPECT_EQ(shadow.x(), 50) << "the control counts with its scaled width";
    room.align(other, {}, Border::TOP_RIGHT, 0, {}, &shadow);
    EXPECT_EQ(shadow.x(), 170);
    // The scale comes from `other`, 60 / 30 = 2, but is given to `shadow`, whose own 50 becomes
    // 100. `SHARE` leaves the height out of the reckoning.
    room.fit(other, {}, GUIDesigner::Fit::cover, 60, SHARE, {}, &shadow);
    EXPECT_EQ(shadow.width(), 100);
    shadow.setScale(1);
    EXPECT_THROW(room.alignMultiple({ &node, &other }, {}, widgets::Direction::horizontal, 0, 0, {}, { &shadow }), std::invalid_argument);

    node.setPosition(10, 20);
    // The pivot moves to the middle of the lower edge. The position has to move with it, or the
    // bounds would jump.
    GUIDesigner::setPivot({ &node }, Border::BOTTOM);
    EXPECT_EQ(node.pivotX(), 25);
    EXPECT_EQ(node.pivotY(), 10);
    EXPECT_EQ(node.bounds(), (Rectangle { 10, 20, 50, 10 }));
    GUIDesigner::setInflate(node, 5, 1);
    EXPECT_EQ(node.width(), 60);
}

TEST(Highlighter, HasNamesOfItsOwnForStripsAndContent)
{
    GUIDesigner plan({ 0, 0, 400, 300 });
    GroupHighlighter frame;
    // The dock comes first and takes half of the height, 150. The content is what remains when its
    // turn comes, so the other order would give another result.
    frame.addItem(TopDockHighlighter(SHARE));
    frame.addItem(ContentHighlighter(""));
    frame.buildTo(plan);
    EXPECT_EQ(plan.getRect({ Highlight::TOP_DOCK }), (Rectangle { 0, 0, 400, 150 }));
    EXPECT_EQ(plan.getRect({ Highlight::CONTENT }), (Rectangle { 0, 150, 400, 150 }));
}

TEST(Highlighter, BuildsTheFrameOfABox)
{
    const display::Stage stage(480, 320);
    GUIDesigner plan = GUIDesigner::createScreenGUI(30, 30, 30, 30);
    // The plan is the stage less 30 on each side, { 30, 30, 420, 260 }. The title starts at 30 -
    // 37.5 = -7.5, which is stored as -7. The content follows the stored title, not the strip
    // without insets: it starts at -7 + 75 + 10 = 78 and ends 10 above the response area, at 235,
    // so it is 157 high.
    const Highlighter frame[] { ScreenHighlighter(Highlight::BACKGROUND), AreaHighlighter(Highlight::FOREGROUND, Insets { -25, 0, -25, -25 }),
        TopDockHighlighter(75, Highlight::TITLE, Insets { 48, -37.5, 48, 37.5 }), BottomDockHighlighter(45, Highlight::RESPONSE_AREA),
        ContentHighlighter(Highlight::CONTENT, Insets { 0, 10, 0, 10 }) };
    for (const Highlighter& area : frame)
        area.buildTo(plan);
    EXPECT_EQ(plan.getRect({ Highlight::BACKGROUND }), (Rectangle { 0, 0, 480, 320 }));
    EXPECT_EQ(plan.getRect({ Highlight::FOREGROUND }), (Rectangle { 5, 30, 470, 285 }));
    EXPECT_EQ(plan.getRect({ Highlight::TITLE }), (Rectangle { 78, -7, 324, 75 }));
    EXPECT_EQ(plan.getRect({ Highlight::RESPONSE_AREA }), (Rectangle { 30, 245, 420, 45 }));
    EXPECT_EQ(plan.getRect({ Highlight::CONTENT }), (Rectangle { 30, 78, 420, 157 }));
}

TEST(GUIGrid, StacksRowsAndDocksThemOnTheStage)
{
    const display::Stage stage(480, 320);
    // The height is 55 + 5 + 140 = 200. The width is the 480 of the stage less 100, and the even
    // gap between the two cells is 380 - 300 = 80, so "right" starts at 230.
    GUIGrid grid({ GUIGrid::buildEvenObjectWidthRow(55, 0, 100, 0, { "title" }), GUIGrid::buildEmptyRow(5),
                     GUIGrid::buildEvenGapRow(140, 0, 100, { { "left", 150 }, { "right", 150 } }) },
        GUIGrid::Dock::middle, 10, 30);
    EXPECT_EQ(grid.width(), 380);
    EXPECT_EQ(grid.height(), 200);
    EXPECT_EQ(grid.get("right"), (Rectangle { 230, 60, 150, 140 }));
    display::Quad mark;
    // `get` counts from the corner of the grid, but this point is on the stage. Docked in the
    // middle between margins of 10 and 30, the grid starts at 10 + (320 - 40 - 200) / 2 = 50, and
    // y is 50 + 60 + 1 = 111.
    grid.setPointTo(mark, "right", GUIGrid::getPaddingWithOffset(5, 1));
    EXPECT_EQ(mark.x(), 235);
    EXPECT_EQ(mark.y(), 111);
    EXPECT_EQ(grid.getRect({ "title" }).y, 50);
    // Each cell is (480 - 2 * 60) / 3 = 120 wide. With a gap after the first, "b" would start at
    // 180.
    EXPECT_EQ(GUIGrid({ GUIGrid::buildEvenObjectWidthRow(10, 0, 0, 60, { "a", "b", "a" }) }).get("b"), (Rectangle { 120, 0, 120, 10 }))
        << "no gap follows the first cell, because the last cell of the row has the same name";
    // The lower margin of 30 counts now: 320 - 30 - 200 = 90.
    grid.setDock(GUIGrid::Dock::bottom);
    EXPECT_EQ(grid.getRect({ "title" }).y, 90);
    // The two fractions mark the left and right ends within the width of "title": 0.1 * 380 = 38
    // and 0.9 * 380 = 342, which are 304 apart. The height stays that of both cells together.
    EXPECT_EQ(grid.getRect({ "title", "right" }, grid.getPaddingWithPercent({ "title" }, 0.1, 0.9)), (Rectangle { 38, 90, 304, 200 }));
    EXPECT_THROW(grid.addCellInfo("left", {}), std::invalid_argument);
}
