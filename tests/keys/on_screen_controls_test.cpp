/*
 * Puts touch controls on a stage and checks which keys they press in the recorder.
 * `InterfacePlane` places nodes in the named areas of a plan and makes the controllers for its
 * buttons; other tests build the controllers themselves and call `init` to connect them. Touches
 * then go in through `stage.touch`, and `held()` gives the held keys as letters. Controllers may
 * outlive their nodes, and a recorder may end before its controller, so both orders are tried.
 */
#include "display/quad.h"
#include "keys/button_controller.h"
#include "keys/game_input_manager.h"
#include "keys/interface_plane.h"
#include "keys/virtual_joystick_controller.h"
#include "level/script.h"
#include "support/controls.h"
#include "support/test_level.h"
#include "ui/base_joystick.h"
#include "widgets/alert.h"
#include "widgets/button.h"
#include "widgets/pop_ups.h"

namespace {

using display::TouchPhase;

TEST_F(Controls, StandInTheCellsOfTheInterfaceAndActAsKeys)
{
    TestLevel level({ " " });
    layout::GUIDesigner plan({ 0, 0, 640, 360 });
    // The fractions of "odd" are there to be dropped: a node placed in it gets 10, 65, 100 and 50.
    plan.set("cell", { 100, 20, 150, 25 }).set("odd", { 10.7, 65.2, 100.9, 50.5 });
    auto& plane = stage.addChild(std::make_shared<keys::InterfacePlane>(plan, level, recorder));
    EXPECT_EQ(plane.hScrollSpeed(), 0);

    const auto quad = [] { return std::make_shared<display::Quad>(40, 10); };
    const layout::AreaNames cell { "cell" };
    using base::Border;
    using base::Rectangle;
    // The insets count from the left, top, right and bottom: x is 100 + 10, y is 20 + 5, the width
    // 150 - 10 - 20 = 120 and the height 25 - 5 = 20. A node placed by point starts at the top
    // right corner of the cell, 100 + 150 = 250, whereas one aligned to the top right ends there,
    // at 250 - 40 = 210. Aligned nodes keep their fractions: 20 + (25 - 10) / 2 = 27.5.
    const std::pair<display::Node*, Rectangle> placed[] = {
        { &plane.addGUIChild(quad(), cell, layout::Insets { 10, 5, 20, 0 }), { 110, 25, 120, 20 } },
        { &plane.addGUIChild(quad(), { "odd" }), { 10, 65, 100, 50 } },
        { &plane.addGUIChildWithPoint(quad(), "cell"), { 250, 20, 40, 10 } },
        { &plane.addGUIChildWithResize(quad()), { 0, 0, 40, 10 } },
        { &plane.addGUIChildWithAlign(quad(), cell, Border::TOP_RIGHT), { 210, 20, 40, 10 } },
        { &plane.addGUIChildWithAlign(quad(), cell, Border::MIDDLE_CENTER), { 155, 27.5, 40, 10 } },
    };
    for (const auto& [node, bounds] : placed) {
        EXPECT_EQ(node->bounds(), bounds);
        EXPECT_FALSE(node->isTouchable());
    }

    plane.addGameTouchButton(quad(), JUMP, cell, {}, keys::TouchController::Hold::yes);
    // Some of the nodes placed above also cover this point, but they are not touchable and leave
    // the touch to the button.
    stage.touch(1, TouchPhase::began, { 110, 30 });
    EXPECT_EQ(held(), "J");
    stage.touch(1, TouchPhase::ended, { 110, 30 });
    EXPECT_EQ(held(), "");
    auto& button = plane.addGameButton(std::make_shared<widgets::Button>(), ATTACK, cell);
    recorder.update();
    button.trigger();
    EXPECT_TRUE(recorder.isReleased(ATTACK));

    keys::VirtualJoystickController controller(addJoystick(), 50, recorder, {});
    controller.init();
    stage.removeChildren(); // removes the controls, but not their controllers
    recorder.disconnect();
    recorder.connect();
    EXPECT_TRUE(recorder.hasAllConnection());
}

TEST_F(Controls, TheFullJoystickKnowsEightDirections)
{
    keys::VirtualJoystickController controller(
        addJoystick(), 50, recorder, { .left = LEFT, .right = RIGHT, .up = JUMP, .down = DOWN });
    controller.init();
    stage.touch(1, TouchPhase::began, { 50, 50 });
    // Offsets from the point where the touch began, with y growing downwards. A diagonal holds two
    // keys at once, and each move must let go of those that the new direction no longer needs.
    const std::pair<base::Point, const char*> drags[] = { { { 30, 0 }, "R" }, { { 30, 30 }, "RD" }, { { 0, 30 }, "D" }, { { -30, 30 }, "LD" },
        { { -30, 0 }, "L" }, { { -30, -30 }, "LJ" }, { { 0, -30 }, "J" }, { { 30, -30 }, "RJ" } };
    for (const auto& [drag, keys] : drags) {
        stage.touch(1, TouchPhase::moved, { 50 + drag.x, 50 + drag.y });
        EXPECT_EQ(held(), keys) << drag.x << " " << drag.y;
    }
}

TEST_F(Controls, ATouchAreaHoldsItsKeyOrOnlyReleasesIt)
{
    auto& area = stage.addChild(std::make_shared<display::Quad>(50, 50));
    keys::TouchController hold(area, recorder, JUMP, keys::TouchController::Hold::yes);
    keys::TouchController tap(area, recorder, ATTACK);
    hold.init();
    tap.init();
    // Hovering presses nothing. It must not count as a finger either, or JUMP would stay held when
    // both fingers have gone.
    stage.touch(0, TouchPhase::hover, { 20, 20 }); // a mouse rests there
    stage.touch(1, TouchPhase::began, { 10, 10 });
    EXPECT_EQ(held(), "J");
    // Without `Hold::yes` the key is reported as released as soon as the touch begins, and it is
    // never held.
    EXPECT_TRUE(recorder.isReleased(ATTACK));
    recorder.update();
    stage.touch(2, TouchPhase::began, { 30, 30 });
    EXPECT_TRUE(recorder.isPressed(JUMP)) << "a second finger presses the key again";
    // The finger is lifted far outside the area, but its touch began inside and still has to be
    // counted off.
    stage.touch(1, TouchPhase::ended, { 300, 10 });
    EXPECT_EQ(held(), "J") << "the other one is still there";
    stage.touch(2, TouchPhase::ended, { 30, 30 });
    EXPECT_EQ(held(), "");
    stage.touch(1, TouchPhase::began, { 10, 10 });
    EXPECT_EQ(held(), "J");
    // The stage gives up its share of the area below. This one keeps the area alive, because both
    // controllers and the later lines still use it.
    const auto kept = area.shared_from_this();
    stage.removeChild(area);
    EXPECT_EQ(held(), "") << "the area has left under the finger";
    stage.touch(1, TouchPhase::ended, { 10, 10 });
    stage.addChild(kept);
    {
        const auto leaving = area.touched.connect([&](const display::TouchEvent&) { area.removeFromParent(); });
        stage.touch(1, TouchPhase::began, { 10, 10 });
        EXPECT_EQ(held(), "") << "the area leaves when it is touched";
        stage.touch(1, TouchPhase::ended, { 10, 10 });
    }
    stage.addChild(kept);
    hold.dispose();
    recorder.connect(); // does not connect a disposed controller
    stage.touch(1, TouchPhase::began, { 10, 10 });
    EXPECT_EQ(held(), "");

    widgets::Button button;
    keys::ButtonController controller(button, recorder, LEFT);
    // Emits the signal directly, so the button needs no stage and no touch.
    button.triggered();
    EXPECT_FALSE(recorder.isReleased(LEFT)) << "it is not connected yet";
    controller.init();
    button.triggered();
    EXPECT_TRUE(recorder.isReleased(LEFT));
    EXPECT_EQ(held(), "");

    auto closed = std::make_unique<keys::KeyRecorder>();
    keys::ButtonController late(button, *closed, LEFT);
    // The controller was made with this recorder and outlives it. `connect` has to notice that and
    // return false.
    closed.reset();
    EXPECT_FALSE(late.connect());
}

} // namespace
