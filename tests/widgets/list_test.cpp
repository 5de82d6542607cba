/*
 * Plays taps, drags, wheel turns and passing time to lists and the widgets around them, then
 * checks positions, selections and the order of callbacks. The List tests start from LongList,
 * whose round numbers let an expected position be worked out by hand. Many changes reach the
 * layout after `advance` has let time pass, which is why it stands between a set-up and the checks
 * that depend on it. The layout test needs no stage: it hands nodes to a layout and reads back the
 * size and the places.
 */
#include "widgets/alert.h"
#include "widgets/list.h"
#include "widgets/numeric_stepper.h"
#include "widgets/page_indicator.h"
#include "widgets/picker_list.h"
#include "widgets/slider.h"
#include "widgets/style_sheet.h"
#include "widgets/toggles.h"

#include "display/quad.h"
#include "support/control_stage.h"

#include <gtest/gtest.h>

using namespace widgets;

namespace {

// The text is public so that a test can change it in place and then report the change to the
// collection.
struct Item : ListItem {
    explicit Item(std::string text)
        : text(std::move(text))
    {
    }
    std::string label() const override { return text; }
    std::string text;
};

// The labels count up from "0", so a row's label tells its index.
std::shared_ptr<ListCollection> items(int count)
{
    ListCollection::Items items;
    for (int i = 0; i < count; ++i)
        items.push_back(std::make_shared<Item>(std::to_string(i)));
    return std::make_shared<ListCollection>(std::move(items));
}

/// A list of twenty rows, each 50 high, in a window of 200.
struct LongList {
    ControlStage test;
    std::shared_ptr<List> list = std::make_shared<List>();
    // The index that was selected when a row triggered, followed by a space: a tap on row 1 adds
    // "1 ".
    std::string taps;

    LongList()
    {
        // Both callbacks capture `this`, so a LongList must stay where it was built.
        list->setItemRendererFactory([this] {
            auto row = std::make_shared<ItemRenderer>();
            row->setHeight(50);
            // Asks the list and not the row, so the log also shows whether the selection came
            // before the trigger.
            row->triggered.always([this] { taps += std::to_string(list->selectedIndex()) + " "; });
            return row;
        });
        list->setDataProvider(items(20));
        list->setSize(100, 200);
        test.stage.addChild(list);
        // Gives the list time to make and place its rows, so that a test can touch them at once.
        test.advance(0.02);
    }
};

} // namespace

TEST(List, SelectsARowBeforeItIsTriggered)
{
    LongList rows;
    // Twenty rows of 50 make 1000; less the window of 200, 800 remain to scroll.
    EXPECT_EQ(rows.list->maxVerticalScrollPosition(), 800);
    rows.test.tap({ 50, 75 });
    EXPECT_EQ(rows.taps, "1 ");
    EXPECT_TRUE(rows.list->rowAt(1)->isSelected());
    // Row 10 begins at 500, below the window. It can be asked for, but it is hidden.
    EXPECT_FALSE(rows.list->rowAt(10)->isVisible());
}

TEST(List, ShowsAllOfATappedRow)
{
    LongList rows;
    rows.list->scrollTo({ 0, 20 });
    // Scrolled by 20, the touch at 190 meets 210 in the content: row 4, from 200 to 250. The
    // window ends at 220, so the list must move on until 250 is its lower edge, and 250 - 200 =
    // 50.
    rows.test.tap({ 50, 190 });
    rows.test.advance(0.5);
    EXPECT_EQ(rows.taps, "4 ");
    EXPECT_EQ(rows.list->verticalScrollPosition(), 50);
}

TEST(List, ScrollsByADragWithoutTriggeringTheRowAndComesBack)
{
    LongList rows;
    // The content follows the finger: 80 upwards scrolls by 80.
    rows.test.drag({ 50, 180 }, { 50, 100 }, 1);
    EXPECT_NEAR(rows.list->verticalScrollPosition(), 80, 1);
    rows.test.advance(1);
    // The list glides on after the finger has left. 81 is the upper end of the tolerance above, so
    // standing still can't pass.
    EXPECT_GT(rows.list->verticalScrollPosition(), 81);
    rows.list->scrollTo({ 0, 0 });
    // Pulling down by 90 at the very top takes the content past its edge, which a negative
    // position shows.
    rows.test.drag({ 50, 100 }, { 50, 190 });
    EXPECT_LT(rows.list->verticalScrollPosition(), 0);
    int rests = 0;
    // Connected after the drag, so it counts the way back to the edge, which must be reported
    // once.
    rows.list->scrollComplete.always([&] { ++rests; });
    rows.test.advance(1);
    EXPECT_EQ(rows.list->verticalScrollPosition(), 0);
    EXPECT_EQ(rests, 1);
    EXPECT_EQ(rows.taps, "");
}

TEST(List, ItsBarCanBeDragged)
{
    // The style has to be there before the list makes its bar, or the thumb would have no skin to
    // take hold of.
    StyleSheet styles;
    styles.add<Button>(Scroller::SCROLL_BAR_THUMB, [](Button& thumb) { thumb.setDefaultSkin(std::make_shared<display::Quad>(10, 10)); });
    LongList rows;
    rows.list->setScrollBars(Scroller::Bars::fixed);
    rows.test.advance(0.04);
    // The window shows 200 of 1000, so the thumb is 40 long and can move 160. Half of that is 80,
    // and half of the 800 to scroll is 400. x = 92 lies on the bar at the right edge of the list,
    // which is 100 wide.
    rows.test.drag({ 92, 5 }, { 92, 85 }); // half of the distance that the thumb can move
    rows.test.advance(1);
    EXPECT_EQ(rows.list->verticalScrollPosition(), 400);
    EXPECT_EQ(rows.taps, "");
}

TEST(List, TheWheelScrollsWhatLiesBelowTheMouse)
{
    LongList rows;
    // x = 150 is beside the list, so this turn must not count.
    rows.test.stage.turnWheel({ 150, 50 }, -1);
    rows.test.stage.turnWheel({ 50, 50 }, -2);
    rows.test.advance(0.1);
    // This turn must add to the earlier one and not replace it: 2 + 1 notches of 40 each end at
    // 120.
    rows.test.stage.turnWheel({ 50, 50 }, -1);
    rows.test.advance(0.5);
    EXPECT_EQ(rows.list->verticalScrollPosition(), 120);
    rows.list->setSnapsToPages(true);
    // With snapping, even a part of a notch turns a page. 120 is nearest to the page at 200, and
    // the next one begins at 400.
    rows.test.stage.turnWheel({ 50, 50 }, -0.3);
    rows.test.advance(0.5);
    EXPECT_EQ(rows.list->verticalScrollPosition(), 400);
}

TEST(List, RestsOnPagesWhenItSnaps)
{
    LongList rows;
    rows.list->setSnapsToPages(true);
    rows.test.advance(0.02);
    // 1000 of content in windows of 200.
    EXPECT_EQ(rows.list->verticalPageCount(), 5);
    // 80 is less than half a page, so going to the nearest page would lead back to 0. The speed of
    // the drag has to carry the list to page 1.
    rows.test.drag({ 50, 180 }, { 50, 100 }, 0.1);
    rows.test.advance(1);
    EXPECT_EQ(rows.list->verticalScrollPosition(), 200);
    EXPECT_EQ(rows.list->verticalPageIndex(), 1);
    rows.list->scrollToPage(0, 3);
    rows.test.advance(0.1);
    // Taken off the stage soon after the turn began, the list must jump to its goal, 3 * 200,
    // instead of stopping between two pages.
    rows.list->removeFromParent();
    EXPECT_EQ(rows.list->verticalScrollPosition(), 600) << "a player who comes back finds a whole page";
}

TEST(List, ASliderInARowKeepsItsTouch)
{
    LongList rows;
    const auto slider = std::make_shared<Slider>();
    slider->track().setDefaultSkin(std::make_shared<display::Quad>(60, 20));
    slider->thumb().setDefaultSkin(std::make_shared<display::Quad>(10, 20));
    slider->setMaximum(10);
    rows.list->rowAt(0)->setAccessory(slider);
    rows.test.advance(0.02);
    const base::Point start = rows.test.centerOf(slider->thumb());
    // The thumb can move 60 - 10 = 50, so 25 to the right is half of the range up to 10. The 50
    // downwards would pull the list if the slider did not keep the touch for itself.
    rows.test.drag(start, { start.x + 25, start.y + 50 });
    EXPECT_EQ(slider->value(), 5);
    EXPECT_EQ(rows.list->verticalScrollPosition(), 0);
    EXPECT_EQ(rows.taps, "");

    rows.test.stage.touch(0, display::TouchPhase::began, start);
    // The slider is away when the touch ends, so it has to forget the touch on leaving. Otherwise
    // the hover below, near the far end of the track, would still drag the thumb.
    slider->removeFromParent();
    rows.test.stage.touch(0, display::TouchPhase::ended, start);
    rows.test.stage.addChild(slider);
    const double before = slider->value();
    rows.test.stage.touch(0, display::TouchPhase::hover, { slider->x() + 55, slider->y() + 5 });
    EXPECT_EQ(slider->value(), before) << "the button of the mouse is up";
}

TEST(List, ARowTakesNoTouchesOfItsNeighbour)
{
    LongList rows;
    const auto button = std::make_shared<Button>();
    // The touch area of 200 by 200 reaches far beyond row 1, which is 50 high. The tap at y = 45
    // is within that reach but belongs to row 0, which must get it.
    button->setMinTouchSize(200, 200);
    rows.list->rowAt(1)->setAccessory(button);
    rows.test.advance(0.02);
    rows.test.tap({ 50, 45 });
    EXPECT_EQ(rows.taps, "0 ");
}

TEST(List, RowsFollowTheirItems)
{
    LongList rows;
    const auto data = rows.list->dataProvider();
    std::static_pointer_cast<Item>(data->itemAt(0))->text = "new";
    // The collection can't notice a text that changed inside an item, so it has to be told.
    data->updateItemAt(0);
    data->add(std::make_shared<Item>("last"));
    rows.test.advance(0.02);
    EXPECT_EQ(rows.list->rowAt(0)->label(), "new");
    EXPECT_EQ(rows.list->rowAt(20)->label(), "last");
    // 21 rows of 50, less the window of 200.
    EXPECT_EQ(rows.list->maxVerticalScrollPosition(), 850);
    data->setItems({});
    rows.test.advance(0.02);
    EXPECT_EQ(rows.list->rowAt(0), nullptr);
}

TEST(Alert, DoesWhatTheButtonSaysThenLeavesThenTells)
{
    ControlStage test;
    PopUps popUps(test.stage);
    StyleSheet styles;
    // Without a skin the buttons would have no size that a tap could hit.
    styles.add<Button>([](Button& button) { button.setDefaultSkin(std::make_shared<display::Quad>(50, 20)); });
    std::string order;
    // Notes whether the alert is still among the pop-ups when the answer runs; `closed` notes the
    // same later. "there gone" therefore proves the order: answer, removal, signal.
    const std::vector<ButtonDescription> answers { { "yes", [&] { order += popUps.all().empty() ? "gone " : "there "; } }, { "no" } };
    const auto alert = std::make_shared<Alert>("message", "title", answers);
    popUps.add(alert);
    alert->closed.always([&] { order += popUps.all().empty() ? "gone" : "there"; });
    test.advance(0.02);
    test.tap(*alert->buttons().buttons()[0]);
    EXPECT_EQ(order, "there gone");
}

TEST(Layout, PlacesItsItems)
{
    const auto quads = [](int count) {
        std::vector<std::shared_ptr<display::Node>> all;
        for (int i = 0; i < count; ++i)
            all.push_back(std::make_shared<display::Quad>(10, 10));
        return all;
    };
    // The layout gets bare pointers, so the caller's vector must keep the nodes alive.
    const auto layOut = [](Layout& layout, const auto& nodes, const Room& room) {
        Layout::Items items;
        for (const auto& node : nodes)
            items.push_back(node.get());
        return layout.layOut(items, room);
    };

    auto nodes = quads(2);
    HorizontalLayout row;
    row.gap = 5;
    row.padding = 3;
    row.horizontalAlign = HorizontalAlign::right;
    row.verticalAlign = VerticalAlign::middle;
    // The result is the size of the content, not of the room: 3 + 10 + 5 + 10 + 3 = 31 wide and 3
    // + 10 + 3 = 16 high. Aligned right, the first node is at 100 - 3 - 10 - 5 - 10 = 72; in the
    // middle of 30, y is 10.
    EXPECT_EQ(layOut(row, nodes, { .width = 100, .height = 30 }), (base::Point { 31, 16 }));
    EXPECT_EQ(nodes[0]->x(), 72);
    EXPECT_EQ(nodes[1]->y(), 10);

    nodes = quads(5);
    TiledRowsLayout tiles;
    tiles.lineLength = 3;
    tiles.gap = 2;
    // Three tiles and two gaps make 34, two lines and one gap 22. Node 4 is the second of the
    // second line, at 12, 12.
    EXPECT_EQ(layOut(tiles, nodes, {}), (base::Point { 34, 22 }));
    EXPECT_EQ(nodes[4]->x(), 12);
    EXPECT_EQ(nodes[4]->y(), 12);

    nodes = quads(5);
    TiledColumnsLayout columns;
    // Two tiles fit in a height of 25, so five need three columns. The 5 left over are shared
    // above and below: node 3 is at 2.5 + 10, though the size still says 20.
    EXPECT_EQ(layOut(columns, nodes, { .height = 25 }), (base::Point { 30, 20 }));
    EXPECT_EQ(nodes[3]->x(), 10);
    EXPECT_EQ(nodes[3]->y(), 12.5);

    nodes = quads(3);
    TiledRowsLayout pages;
    pages.paging = TiledLayout::Paging::horizontal;
    // One tile fits on a page of 19, so there are three pages, 57 wide. Tiles are centred on their
    // page: 2 * 19 + 4.5 = 42.5.
    EXPECT_EQ(layOut(pages, nodes, { .width = 19, .height = 19 }), (base::Point { 57, 19 }));
    EXPECT_EQ(nodes[2]->x(), 42.5);
}

TEST(NumericStepper, StaysWithinItsLimits)
{
    ControlStage test;
    const auto stepper = std::make_shared<NumericStepper>();
    stepper->setMaximum(3);
    stepper->setStep(2);
    stepper->incrementButton().setSize(20, 20);
    stepper->decrementButton().setSize(20, 20);
    test.stage.addChild(stepper);
    test.advance(0.02);
    test.tap(stepper->incrementButton());
    // Two steps of 2 would give 4, so the value stops at 3. On the way down, 3 - 2 = 1, and the
    // next step stops at 0 instead of -1.
    test.tap(stepper->incrementButton());
    test.advance(0.02);
    EXPECT_EQ(stepper->textInput().text(), "3");
    test.tap(stepper->decrementButton());
    test.tap(stepper->decrementButton());
    EXPECT_EQ(stepper->value(), 0);
}

TEST(PickerList, ShowsWhatWasPicked)
{
    ControlStage test;
    PopUps popUps(test.stage);
    const auto picker = std::make_shared<PickerList>();
    picker->setSize(100, 30);
    picker->setDataProvider(items(3));
    picker->list().setItemRendererFactory([] {
        auto row = std::make_shared<ItemRenderer>();
        row->setHeight(30);
        return row;
    });
    // Index 0 puts the picker beneath what the stage already holds, so the opened list can lie
    // above it.
    test.stage.addChildAt(picker, 0);
    for (int round = 0; round < 2; ++round) { // the second time the same row is chosen again
        test.tap(*picker);
        test.advance(0.04);
        // In the second round the selection does not change, yet the list must close all the same.
        test.tap(*picker->list().rowAt(2));
        EXPECT_EQ(picker->label(), "2");
        EXPECT_FALSE(picker->list().parent());
    }
    picker->trigger();
    picker->removeFromParent();
    EXPECT_FALSE(popUps.hasModal()) << "the list must go with its picker, since nobody could close it";
}

TEST(PageIndicator, FollowsItsListAndTurnsIt)
{
    ControlStage test;
    const auto indicator = std::make_shared<PageIndicator>();
    const auto list = std::make_shared<List>();
    ListCollection::Items items;
    for (int i = 0; i < 3; ++i)
        items.push_back(std::make_shared<Item>("page"));
    list->setItemRendererFactory([] {
        auto row = std::make_shared<ItemRenderer>();
        row->setSize(100, 50);
        return row;
    });
    list->setDataProvider(std::make_shared<ListCollection>(items));
    // The layout comes from the indicator, so that both agree on what a page is: here one row of
    // 100 by 50.
    list->setLayout(indicator->createLayout());
    list->setSize(100, 50);
    indicator->bindTo(*list);
    test.stage.addChild(list);
    test.advance(0.04);
    EXPECT_EQ(indicator->pageCount(), 3);
    // The binding works both ways: the indicator turns the list to 2 * 100, and further down the
    // list moves the indicator.
    indicator->setSelectedIndex(2);
    test.advance(1);
    EXPECT_EQ(list->horizontalScrollPosition(), 200);
    list->scrollToPage(1, 0);
    test.advance(1);
    EXPECT_EQ(indicator->selectedIndex(), 1);

    // A list that has grown can turn to pages that the indicator has not counted.
    list->dataProvider()->add(std::make_shared<Item>("late"));
    test.advance(0.04);
    list->scrollToPage(3, 0);
    test.advance(1);
    EXPECT_EQ(list->horizontalPageIndex(), 3);
}

TEST(PageIndicator, TurnsThePageBesideTheSymbol)
{
    ControlStage test;
    const auto pages = std::make_shared<PageIndicator>();
    pages->setSymbolFactories(
        [] { return std::make_shared<display::Quad>(10, 10); }, [] { return std::make_shared<display::Quad>(10, 10); });
    pages->setPageCount(3);
    test.stage.addChild(pages);
    test.advance(0.02);
    EXPECT_EQ(pages->width(), 30);
    // A tap turns one page towards its side of the current symbol: 0 to 1, 1 to 2, then back to 1.
    // Jumping to the touched symbol would end at 0.
    test.tap({ 25, 5 });
    test.tap({ 25, 5 });
    test.tap({ 5, 5 });
    EXPECT_EQ(pages->selectedIndex(), 1);
}
