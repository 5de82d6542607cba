/*
 * Checks how a GameResponseBox lays out its cells, opens, closes and makes its title, all on a
 * simulated stage. PlainBox gives the tests access to the grid cells, the background and the title
 * method. Time passes through `test.advance`, so each test decides how far an animation gets
 * before the next check.
 */
#include "boxes/game_response_box.h"

#include "support/box_stage.h"
#include "ui/gui_factories.h"

#include <gtest/gtest.h>

using boxes::GameResponseBox;

namespace {

class PlainBox : public GameResponseBox {
public:
    explicit PlainBox(std::shared_ptr<widgets::Button> right = {}, std::shared_ptr<widgets::Button> left = {})
        : GameResponseBox({ .rows = { "row" } }, std::move(right), std::move(left))
    {
    }
    base::Rectangle cell(const char* name) const { return grid().getRect({ name }); }
    using GameResponseBox::background;
    using GameResponseBox::createTitle;
};

} // namespace

TEST(GameResponseBox, KeepsItsWidthOnWideStagesAndFitsNarrowOnes)
{
    BoxStage test;
    const auto wide = ui::createGUIButton({});
    wide->setWidth(100);
    // Each pair is a stage width and the row width expected on it. The numbers fit the smaller of
    // 380 and the stage width less 100: 480 gives exactly 380, 400 gives 300.
    const std::pair<double, double> cases[] = { { 480, 380 }, { 800, 380 }, { 1024, 380 }, { 400, 300 } };
    for (const auto& [stage, row] : cases) {
        test.stage.setSize(stage, 320);
        const PlainBox box(ui::createGUIButton({}), wide);
        EXPECT_EQ(box.cell("row").width, row) << stage;
        EXPECT_EQ(box.cell("right").right(), box.cell("row").right()) << stage;
        EXPECT_EQ(box.cell("right").width, 150) << "the default for a button without a width";
        EXPECT_EQ(box.cell("left").x, box.cell("row").x) << stage;
        EXPECT_EQ(box.cell("left").width, 100);
    }
}

TEST(GameResponseBox, ComesOnceAndLeavesOnce)
{
    BoxStage test;
    const auto box = std::make_shared<PlainBox>(ui::createGUIButton({ .label = "Yes" }), ui::createGUIButton({ .label = "No" }));
    int closed = 0;
    box->onCloseFunc = [&] {
        ++closed;
        // Closing again from within the callback must not call the callback a second time, or this
        // would recurse; `closed` has to end at 1.
        box->close();
    };
    const auto ground = std::make_shared<display::Quad>(10, 10);
    box->backgroundFactory = [&] { return ground; };
    box->setY(7);
    EXPECT_TRUE(box->show({ .isVertical = false }));
    EXPECT_TRUE(box->isAnimating());
    EXPECT_FALSE(box->show());
    test.advance(0.5);
    EXPECT_EQ(&box->background(), ground.get());
    // With isVertical false the box is centred in x alone, so the y set before showing survives.
    EXPECT_EQ(box->y(), 7);
    EXPECT_EQ(box->x(), (test.stage.width() - box->width()) / 2);

    test.answer("No");
    test.answer("Yes"); // the box is already closing
    EXPECT_FALSE(box->show());
    EXPECT_EQ(closed, 1);
    EXPECT_FALSE(box->isRightButtonTriggered());
    test.advance(0.5);
    EXPECT_FALSE(box->isPopUp());
    EXPECT_TRUE(box->show());
}

TEST(GameResponseBox, HasATitleOfAnyKind)
{
    BoxStage test;
    PlainBox box;
    const auto title = box.createTitle("Shop");
    EXPECT_EQ(title->width(), 0.6 * box.cell("title").width);
    box.titleFactory = [&](const std::string&) { return title; };
    EXPECT_EQ(box.createTitle("Another"), title);
}
