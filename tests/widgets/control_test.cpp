/*
 * Checks how controls are built, styled and laid out, and how buttons, pop-ups, callouts and
 * screens react to touches and events. A ControlStage supplies the stage, moves time on with
 * advance() and sends taps and drags. Work on a control waits for a step on the stage or for a
 * direct validate(), so the tests do one of these before they read sizes or positions. Box writes
 * its phases to the shared list of events, which makes their order comparable.
 */
#include "widgets/button.h"
#include "widgets/callout.h"
#include "widgets/navigator.h"
#include "widgets/pop_ups.h"
#include "widgets/style_sheet.h"

#include "display/nine_slice.h"
#include "display/quad.h"
#include "support/control_stage.h"

#include <gtest/gtest.h>

using namespace widgets;

namespace {

// Shared by the boxes and the style functions, so a test must clear it before it compares.
std::vector<std::string> events;

class Box : public Control {
public:
    explicit Box(std::string name, std::shared_ptr<Control> inner = {})
        : inner_(std::move(inner))
    {
        setName(std::move(name));
    }
    std::type_index styleClass() const override { return typeid(Box); }

protected:
    void initialize() override
    {
        events.push_back(name() + " builds");
        // The inner box joins the tree while the outer one is being built, which is why its own
        // building and styling come before the outer box is told.
        if (inner_)
            addChild(inner_);
    }
    void refresh() override
    {
        events.push_back(name() + " lays out");
        // The outer box has no size set from outside, so this becomes its width of 30 after the
        // first layout.
        setMeasuredSize(30, 20);
    }

private:
    std::shared_ptr<Control> inner_;
};

std::shared_ptr<display::Node> square(double size) { return std::make_shared<display::Quad>(size, size); }

} // namespace

TEST(Control, IsBuiltThenToldThenStyledThenLaidOutBeforeItsChildren)
{
    ControlStage test;
    StyleSheet styles;
    styles.add<Box>([](Box& box) { events.push_back(box.name() + " styled"); });
    styles.add<Box>("plain", [](Box& box) { events.push_back(box.name() + " plain"); });
    events.clear();

    const auto inner = std::make_shared<Box>("inner");
    // A style name without a style is skipped, and a box with names does not get the unnamed
    // style: the expected list has no "inner styled".
    inner->styleNames() = { "unknown", "plain" };
    const auto outer = std::make_shared<Box>("outer", inner);
    outer->initialized.always([] { events.push_back("outer told"); });
    test.stage.addChild(outer);
    EXPECT_EQ(outer->width(), 0);
    test.advance(0.02);
    const std::vector<std::string> expected { "outer builds", "inner builds", "inner plain", "outer told", "outer styled", "outer lays out",
        "inner lays out" };
    EXPECT_EQ(events, expected);
    EXPECT_EQ(outer->width(), 30);

    events.clear();
    // Leaving the stage and coming back neither builds, styles nor lays out again. The inner box
    // has a new layout because it was invalidated, and the outer one is not drawn into it.
    outer->removeFromParent();
    test.stage.addChild(outer);
    inner->invalidate();
    test.advance(0.04);
    EXPECT_EQ(events, std::vector<std::string> { "inner lays out" });
}

TEST(Button, TellsOfTapsThatEndOnIt)
{
    ControlStage test;
    const auto button = std::make_shared<Button>();
    button->setDefaultSkin(square(50));
    button->setToggle(true);
    test.stage.addChild(button);
    test.advance(0.02);
    EXPECT_EQ(button->width(), 50);

    std::string order;
    // The digit records the selection as it is when triggered is called. It is still 0, so the
    // toggle happens after triggered and before changed.
    button->triggered.always([&] { order += button->isSelected() ? "1" : "0"; });
    button->changed.always([&] { order += "c"; });
    test.tap(*button);
    EXPECT_EQ(order, "0c");
    // A tap needs both its beginning and its end on the button; a drag that leaves it or one that
    // arrives from outside does not count.
    test.drag({ 25, 25 }, { 200, 200 });
    test.drag({ 200, 200 }, { 25, 25 });
    EXPECT_EQ(order, "0c");

    test.stage.touch(1, display::TouchPhase::began, { 25, 25 });
    EXPECT_EQ(button->state(), ButtonState::down);
    test.stage.cancelTouches();
    EXPECT_EQ(button->state(), ButtonState::up);
    button->setEnabled(false);
    test.tap(*button);
    EXPECT_EQ(order, "0c");
}

TEST(Button, PlacesItsIconByPositionAndGap)
{
    struct Case {
        IconPosition position;
        double gap;
        double x;
        double y;
    };
    const double far = std::numeric_limits<double>::infinity();
    for (const Case& wanted :
        { Case { IconPosition::left, 4, 40, 15 }, Case { IconPosition::right, far, 85, 15 }, Case { IconPosition::left, far, 5, 15 } }) {
        Button button;
        const auto icon = square(10);
        button.setLabel("x");
        button.validate();
        // A fixed label size keeps the expected positions independent of the font.
        button.labelRenderer()->setSize(6, 10);
        button.setDefaultIcon(icon);
        button.setIconPosition(wanted.position);
        // With a gap of 4, icon, gap and label take 10 + 4 + 6 = 20 of 100, so the icon starts at
        // 40. An infinite gap pushes the two to opposite edges, and the icon lies at the padding
        // of 5 or at 100 - 5 - 10 = 85.
        button.setGap(wanted.gap);
        button.setPadding({ 0, 5, 0, 5 });
        button.setSize(100, 40);
        button.validate();
        EXPECT_EQ(icon->x(), wanted.x);
        EXPECT_EQ(icon->y(), wanted.y);
    }
}

TEST(Button, ASkinWithAScaleOfItsOwnFitsAllTheSame)
{
    const ControlStage test;
    const auto skin = std::make_shared<display::NineSlice>(display::Texture::from(display::Picture(8, 8)), base::Rectangle { 3, 3, 2, 2 });
    skin->setScale(2);
    Button button;
    button.setDefaultSkin(skin);
    button.setSize(100, 40);
    button.validate();
    // The bounds include the skin's own scale of 2, so its unscaled size has to be 50 by 20; 100
    // by 40 would appear twice as large.
    EXPECT_EQ(skin->bounds(), (base::Rectangle { 0, 0, 100, 40 }));
}

TEST(PopUps, AModalOneTakesTouchesAndLeavesWithItsOverlay)
{
    ControlStage test;
    PopUps popUps(test.stage);
    const auto below = std::make_shared<Button>();
    below->setSize(640, 360);
    test.stage.addChildAt(below, 0);
    int taps = 0;
    below->triggered.always([&] { ++taps; });

    const auto box = square(100);
    popUps.add(box);
    // The box is centred on the stage: (640 - 100) / 2 = 270 and (360 - 100) / 2 = 130.
    EXPECT_EQ(box->x(), 270);
    EXPECT_EQ(box->y(), 130);
    test.tap({ 10, 10 });
    EXPECT_EQ(taps, 0);

    const auto question = square(20);
    popUps.add(question);
    // An overlay lies below its pop-up, so the first child of the layer belongs to the box.
    const display::Node& firstOverlay = *popUps.layer().children().front();
    test.advance(0.5);
    EXPECT_EQ(firstOverlay.alpha(), 0); // two overlays would darken the stage twice
    popUps.remove(*question);
    EXPECT_EQ(firstOverlay.alpha(), 0.5) << "the stage must not become bright between two pop-ups";
    box->setTouchable(false); // as a box does when it closes
    test.advance(0.5);
    EXPECT_EQ(firstOverlay.alpha(), 0);
    // The overlay has faded out but still takes touches until uncover() is called.
    test.tap({ 10, 10 });
    EXPECT_EQ(taps, 0);
    popUps.uncover();
    test.tap({ 10, 10 });
    test.tap({ 300, 150 });
    EXPECT_EQ(taps, 1) << "a tap on the closing box does not reach the button below";
    // Taking the box off its parent directly, without remove(), must also end its entry and empty
    // the layer.
    box->removeFromParent();
    EXPECT_FALSE(popUps.isPopUp(*box));
    EXPECT_EQ(popUps.layer().numChildren(), 0u);
    test.tap({ 300, 150 });
    EXPECT_EQ(taps, 2);
}

TEST(Callout, BecomesSmallerRatherThanCoverWhatItPointsAt)
{
    ControlStage test;
    PopUps popUps(test.stage);
    const auto speaker = square(20);
    test.stage.addChild(speaker);
    // At 80 there is less room above the speaker than the 100 the callout needs, so it shrinks to
    // 0.8; at 200 it keeps its full size. In both cases its lower edge meets the speaker.
    for (const double y : { 80.0, 200.0 }) {
        speaker->setPosition(300, y);
        const auto callout = Callout::show(square(100), *speaker, Callout::Side::above);
        test.advance(0.04);
        EXPECT_EQ(callout->bounds().bottom(), y);
        EXPECT_EQ(callout->scaleX(), y == 80 ? 0.8 : 1);
        callout->close();
    }
}

TEST(Navigator, FollowsTheEventsOfTheScreenThatIsShown)
{
    ControlStage test;
    const auto navigator = std::make_shared<Navigator>();
    const auto first = std::make_shared<Screen>();
    const auto second = std::make_shared<Screen>();
    navigator->addScreen("first", first);
    navigator->addScreen("second", second);
    // An event leads either to the name of a screen to show or to a function that receives the
    // event's data.
    first->eventMap()["on"] = "second";
    int calls = 0;
    // The data must hold an int, as any_cast throws for another type.
    second->eventMap()["call"] = [&](const std::any& data) { calls += std::any_cast<int>(data); };
    test.stage.addChild(navigator);
    navigator->showScreen("first");
    test.advance(0.02);
    EXPECT_EQ(first->width(), 640);

    // The second screen is not shown yet, so its event is ignored and the 1 is missing from the
    // sum.
    second->dispatch("call", 1);
    first->dispatch("on");
    EXPECT_EQ(navigator->activeScreenID(), "second");
    EXPECT_FALSE(first->stage());
    second->dispatch("call", 2);
    EXPECT_EQ(calls, 2);

    std::function<void()> complete;
    // Keeps the completion function instead of calling it, which holds the change of screens open
    // until the test ends it.
    const auto slowly = [&](Screen&, Screen&, std::function<void()> onComplete) { complete = std::move(onComplete); };
    EXPECT_EQ(&navigator->showScreen("first", slowly), first.get());
    EXPECT_TRUE(first->stage() && second->stage()) << "both are seen meanwhile";
    // The screen that is leaving is no longer listened to, although it stays on the stage until
    // the transition completes.
    second->dispatch("call", 4);
    EXPECT_EQ(calls, 2);
    complete();
    EXPECT_FALSE(second->stage());
}
