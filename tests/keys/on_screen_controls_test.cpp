#include "display/quad.h"
#include "keys/button_controller.h"
#include "keys/game_input_manager.h"
#include "keys/interface_plane.h"
#include "keys/vantor_game_pad_controller.h"
#include "keys/virtual_joystick_controller.h"
#include "level/script.h"
#include "support/control_stage.h"
#include "support/test_level.h"
#include "ui/base_joystick.h"
#include "widgets/alert.h"
#include "widgets/button.h"
#include "widgets/pop_ups.h"

namespace {

using display::TouchPhase;

constexpr std::uint32_t LEFT = 1, RIGHT = 2, DOWN = 3, JUMP = 4, ATTACK = 5;

class Controls : public testing::Test {
protected:
    Controls()
    {
        for (const std::uint32_t key : { LEFT, RIGHT, DOWN, JUMP, ATTACK })
            recorder.recordInput(key);
    }

    std::string held() const
    {
        std::string keys;
        for (const auto& [name, code] : { std::pair { 'L', LEFT }, { 'R', RIGHT }, { 'D', DOWN }, { 'J', JUMP }, { 'A', ATTACK } }) {
            if (recorder.isHold(code))
                keys += name;
        }
        return keys;
    }

    ui::BaseJoystick& addJoystick()
    {
        const auto quad = [] { return std::make_shared<display::Quad>(100, 100); };
        return stage.addChild(std::make_shared<ui::BaseJoystick>(quad(), quad(), quad()));
    }

    display::Stage stage { 640, 360 };
    keys::KeyRecorder recorder;
};

TEST_F(Controls, StandInTheCellsOfTheInterfaceAndActAsKeys)
{
    TestLevel level({ " " });
    layout::GUIDesigner plan({ 0, 0, 640, 360 });
    plan.set("cell", { 100, 20, 150, 25 }).set("odd", { 10.7, 65.2, 100.9, 50.5 });
    auto& plane = stage.addChild(std::make_shared<keys::InterfacePlane>(plan, level, recorder));
    EXPECT_EQ(plane.hScrollSpeed(), 0);

    const auto quad = [] { return std::make_shared<display::Quad>(40, 10); };
    const layout::AreaNames cell { "cell" };
    using base::Border;
    using base::Rectangle;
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
    stage.touch(1, TouchPhase::began, { 110, 30 });
    EXPECT_EQ(held(), "J");
    stage.touch(1, TouchPhase::ended, { 110, 30 });
    EXPECT_EQ(held(), "");
    auto& button = plane.addGameButton(std::make_shared<widgets::Button>(), ATTACK, cell);
    recorder.update();
    button.trigger();
    EXPECT_TRUE(recorder.isReleased(ATTACK));
}

TEST_F(Controls, TheJoystickPressesLeftOrRightAndDownWithEither)
{
    ui::BaseJoystick& joystick = addJoystick();
    joystick.setPosition(20, 200);
    keys::VantorJoystickController controller(joystick, 50, recorder, { .left = LEFT, .right = RIGHT, .down = DOWN });
    controller.init();
    const std::pair<base::Point, const char*> drags[] = { { { 3, 3 }, "" }, { { 30, 0 }, "R" }, { { 30, 31 }, "RD" }, { { -30, 31 }, "LD" },
        { { -30, 0 }, "L" }, { { 0, -30 }, "R" } };
    for (const auto& [drag, keys] : drags) {
        stage.touch(1, TouchPhase::began, { 60, 250 });
        stage.touch(1, TouchPhase::moved, { 60 + drag.x, 250 + drag.y });
        EXPECT_EQ(held(), keys) << drag.x << " " << drag.y;
        stage.touch(1, TouchPhase::ended, { 60 + drag.x, 250 + drag.y });
        EXPECT_EQ(held(), "");
    }
    stage.touch(1, TouchPhase::began, { 60, 250 });
    stage.touch(1, TouchPhase::moved, { 140, 250 });
    EXPECT_EQ(joystick.anchor().x(), 50); // it goes no further than this
    stage.touch(1, TouchPhase::moved, { 58, 250 });
    EXPECT_EQ(held(), "R") << "so near to where it began nothing changes";
    stage.touch(1, TouchPhase::moved, { 140, 250 });

    recorder.disconnect();
    EXPECT_EQ(held(), "");
    EXPECT_EQ(joystick.anchor().x(), 0);
    recorder.connect();
    EXPECT_EQ(held(), "R") << "the finger is still there";
    stage.touch(2, TouchPhase::began, { 60, 250 });
    stage.touch(2, TouchPhase::moved, { 20, 250 });
    EXPECT_EQ(held(), "R") << "the first finger steers";
    stage.touch(1, TouchPhase::ended, { 140, 250 });
    EXPECT_EQ(held(), "");
}

TEST_F(Controls, TheFullJoystickKnowsEightDirections)
{
    keys::VirtualJoystickController controller(
        addJoystick(), 50, recorder, { .left = LEFT, .right = RIGHT, .up = JUMP, .down = DOWN });
    controller.init();
    stage.touch(1, TouchPhase::began, { 50, 50 });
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
    stage.touch(0, TouchPhase::hover, { 20, 20 }); // a mouse rests there
    stage.touch(1, TouchPhase::began, { 10, 10 });
    EXPECT_EQ(held(), "J");
    EXPECT_TRUE(recorder.isReleased(ATTACK));
    recorder.update();
    stage.touch(2, TouchPhase::began, { 30, 30 });
    EXPECT_TRUE(recorder.isPressed(JUMP)) << "two fingers drum";
    stage.touch(1, TouchPhase::ended, { 300, 10 });
    EXPECT_EQ(held(), "J") << "the other one is still there";
    stage.touch(2, TouchPhase::ended, { 30, 30 });
    EXPECT_EQ(held(), "");
    hold.dispose();
    recorder.connect(); // it has left play
    stage.touch(1, TouchPhase::began, { 10, 10 });
    EXPECT_EQ(held(), "");

    widgets::Button button;
    keys::ButtonController controller(button, recorder, LEFT);
    button.triggered();
    EXPECT_FALSE(recorder.isReleased(LEFT)) << "it is not connected yet";
    controller.init();
    button.triggered();
    EXPECT_TRUE(recorder.isReleased(LEFT));
    EXPECT_EQ(held(), "");
}

class Pads : public Controls {
protected:
    struct Level : level::Script {
        using Script::Script;
        using Script::startGame;
    };
    std::string add(const std::string& kind) { return pads.add(kind, "Pad"); }

    machine::Stores stores { {} };
    keys::GameInputManager manager;
    machine::GamePads& pads = machine::gamePads();
    Level level { 640, 360 };
    const keys::VantorGamePadController::Keys keys { .left = LEFT, .right = RIGHT, .down = DOWN, .jump = JUMP, .attack = ATTACK };
};

TEST_F(Pads, SteerTheKnight)
{
    const std::string id = add("steering");
    keys::VantorGamePadController controller(level, id, recorder, keys);
    controller.init();
    const struct {
        const char* control;
        double value;
        const char* held;
    } moves[] = {
        { "AXIS_0", 0.19, "" }, { "AXIS_0", 0.2, "R" }, { "AXIS_0", -1, "L" }, { "AXIS_0", 0, "" },
        { "AXIS_1", -0.3, "" }, { "AXIS_1", -0.4, "D" }, { "AXIS_1", -0.3, "D" }, { "AXIS_1", 0.5, "" },
        { "BUTTON_18", 1, "L" }, { "BUTTON_18", 0, "" }, { "BUTTON_4", 1, "J" }, { "BUTTON_6", 0.5, "JA" }
    };
    for (const auto& move : moves) {
        pads.move(id, move.control, move.value);
        EXPECT_EQ(held(), move.held) << move.control << " " << move.value;
    }
    pads.remove(id);
    EXPECT_EQ(held(), "") << "whoever pulls it out holds nothing on it";
}

TEST_F(Pads, LeaveTheKeysToOthersUntilTheyAreReallyMoved)
{
    const std::string id = add("resting");
    pads.move(id, "AXIS_0", 1);
    keys::VantorGamePadController controller(level, id, recorder, keys);
    controller.init();
    EXPECT_EQ(held(), "R") << "as the stick stands already";
    recorder.disconnect();
    pads.move(id, "AXIS_0", 0);
    recorder.connect();
    EXPECT_EQ(held(), "");
    recorder.keyDown(LEFT); // by somebody else
    pads.move(id, "AXIS_0", 0.01);
    EXPECT_EQ(held(), "L") << "sticks tremble at rest";
    recorder.keyUp(LEFT);
    pads.move(id, "AXIS_0", 0.9);
    pads.move(id, "AXIS_1", -0.4);
    EXPECT_EQ(held(), "R") << "his thumb is a little low";
    pads.move(id, "AXIS_0", 0.3);
    EXPECT_EQ(held(), "RD");
    pads.remove(id);
}

TEST_F(Pads, HoldTheLevelUntilThePlayerHasAnsweredForEachThatIsLost)
{
    widgets::PopUps popUps(stage);
    const std::string first = add("first"), second = add("second"), other = add("other");
    keys::VantorGamePadController one(level, first, recorder, keys), two(level, second, recorder, keys), any(level, "", recorder, keys);
    level.startGame();
    recorder.disconnect(); // a box is open
    pads.remove(first);
    pads.remove(second);
    EXPECT_TRUE(level.isPaused());
    tween::mainJuggler().advanceTime(0.02);
    EXPECT_EQ(popUps.all().size(), 2u) << "some pad is left for who takes any";

    add("first");
    add("second");
    // "Retry" finds it again
    const auto answer = [&] {
        auto& alert = dynamic_cast<widgets::Alert&>(*popUps.all().back());
        alert.validate();
        alert.buttons().buttons().back()->trigger();
    };
    answer();
    EXPECT_TRUE(level.isPaused());
    answer();
    EXPECT_FALSE(level.isPaused());
    for (const std::string& id : { first, second, other })
        pads.remove(id);
    level.exitGame();
}

} // namespace
