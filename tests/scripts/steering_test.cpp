/*
 * Moves a joystick and game pads by hand and reads from the recorder which keys are held. The
 * controllers turn positions into key presses, and they have to let go when the recorder is
 * disconnected and take up the present position when it is connected again. The last test adds the
 * level, which stays paused while boxes about lost pads are unanswered. Pads are registered for
 * the whole machine, so each test removes its own.
 */
#include "keys/game_input_manager.h"
#include "level/script.h"
#include "scripts/vantor_game_pad_controller.h"
#include "scripts/vantor_joystick_controller.h"
#include "support/controls.h"
#include "widgets/alert.h"
#include "widgets/pop_ups.h"

namespace {

using display::TouchPhase;

TEST_F(Controls, TheJoystickPressesLeftOrRightAndDownWithEither)
{
    ui::BaseJoystick& joystick = addJoystick();
    joystick.setPosition(20, 200);
    scripts::VantorJoystickController controller(joystick, 50, recorder, { .left = LEFT, .right = RIGHT, .down = DOWN });
    controller.init();
    // Three pixels are too few to press anything. Down joins in at 31 pixels beside 30 to the
    // side, and a drag straight up is expected to press right.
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
    EXPECT_EQ(joystick.anchor().x(), 50); // the stick goes no further
    // Two pixels left of the start, after 80 to the right: too close to it to switch over to left.
    stage.touch(1, TouchPhase::moved, { 58, 250 });
    EXPECT_EQ(held(), "R") << "close to where the touch began, the keys stay as they are";
    // Goes back to the right, so that there is a position to take up after the recorder is
    // connected again.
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

class Pads : public Controls {
protected:
    // Makes startGame callable from the tests.
    struct Level : level::Script {
        using Script::Script;
        using Script::startGame;
    };
    std::string add(const std::string& kind) { return pads.add(kind, "Pad"); }

    machine::Stores stores { {} };
    keys::GameInputManager& manager = keys::GameInputManager::currentManager();
    machine::GamePads& pads = machine::gamePads();
    Level level { 640, 360 };
    const scripts::VantorGamePadController::Keys keys { .left = LEFT, .right = RIGHT, .down = DOWN, .jump = JUMP, .attack = ATTACK };
};

TEST_F(Pads, SteerTheKnight)
{
    const std::string id = add("steering");
    scripts::VantorGamePadController controller(level, id, recorder, keys);
    controller.init();
    // The rows build on each other. AXIS_1 at -0.3 presses nothing from rest but keeps down held
    // after -0.4, so a stick trembling near the limit does not make the key flicker. In the last
    // row J is still held from the row before.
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
    EXPECT_EQ(held(), "") << "no control of a pad is held after it is pulled out";
}

TEST_F(Pads, LeaveTheKeysToOthersUntilTheyAreReallyMoved)
{
    const std::string id = add("resting");
    // Moved before there is a controller, so init() has to read the present position instead of
    // waiting for a movement.
    pads.move(id, "AXIS_0", 1);
    scripts::VantorGamePadController controller(level, id, recorder, keys);
    controller.init();
    EXPECT_EQ(held(), "R") << "the stick was pushed to the right before";
    recorder.disconnect();
    // Nobody listens at this moment. On connecting, the stick must be read anew, or the right key
    // would come back from before.
    pads.move(id, "AXIS_0", 0);
    recorder.connect();
    EXPECT_EQ(held(), "");
    recorder.keyDown(LEFT); // as if another device held the key
    pads.move(id, "AXIS_0", 0.01);
    EXPECT_EQ(held(), "L") << "sticks tremble at rest";
    recorder.keyUp(LEFT);
    pads.move(id, "AXIS_0", 0.9);
    pads.move(id, "AXIS_1", -0.4);
    EXPECT_EQ(held(), "R") << "the stick points mostly to the side, so it does not press down";
    // Now 0.4 down outweighs 0.3 to the side, so down is pressed as well; 0.3 is still enough to
    // hold right.
    pads.move(id, "AXIS_0", 0.3);
    EXPECT_EQ(held(), "RD");
    pads.remove(id);
}

TEST_F(Pads, HoldTheLevelUntilThePlayerHasAnsweredForEachThatIsLost)
{
    widgets::PopUps popUps(stage);
    const std::string first = add("first"), second = add("second"), other = add("other");
    scripts::VantorGamePadController one(level, first, recorder, keys), two(level, second, recorder, keys), any(level, "", recorder, keys);
    level.startGame();
    // The losses must be noticed even while no keys are recorded.
    recorder.disconnect(); // as when a box opens
    pads.remove(first);
    pads.remove(second);
    EXPECT_TRUE(level.isPaused());
    // The boxes are counted only after the juggler has moved on a step.
    tween::mainJuggler().advanceTime(0.02);
    EXPECT_EQ(popUps.all().size(), 2u) << "a controller that takes any pad still has one";

    add("first");
    add("second");
    // "Retry" finds the pads again.
    const auto answer = [&] {
        auto& alert = dynamic_cast<widgets::Alert&>(*popUps.all().back());
        // Validating comes before the buttons are reached for; the last one of the box on top is
        // pressed.
        alert.validate();
        alert.buttons().buttons().back()->trigger();
    };
    answer();
    // One pad is answered for, the other is not, so the level has to wait for the second answer.
    EXPECT_TRUE(level.isPaused());
    answer();
    EXPECT_FALSE(level.isPaused());
    for (const std::string& id : { first, second, other })
        pads.remove(id);
    level.exitGame();
}

} // namespace
