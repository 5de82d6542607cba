#include "display/quad.h"
#include "display/stage.h"
#include "keys/game_input_manager.h"
#include "keys/game_pad_controller.h"
#include "keys/joystick.h"
#include "keys/touch_controller.h"

namespace {

using display::TouchPhase;

constexpr std::uint32_t LEFT = 1, RIGHT = 2, DOWN = 3, JUMP = 4, ATTACK = 5;

class Controls : public testing::Test {
protected:
    std::string held() const
    {
        std::string keys;
        for (const auto& [name, code] : { std::pair { 'L', LEFT }, { 'R', RIGHT }, { 'D', DOWN }, { 'J', JUMP }, { 'A', ATTACK } }) {
            if (recorder.isHold(code))
                keys += name;
        }
        return keys;
    }

    display::Stage stage { 640, 360 };
    keys::KeyRecorder recorder;
};

TEST_F(Controls, TheJoystickPressesLeftOrRightAndDownWithEither)
{
    const auto knob = std::make_shared<display::Quad>(100, 100);
    auto& joystick = stage.addChild(std::make_shared<keys::VantorJoystickController>(knob, std::make_shared<display::Quad>(100, 10),
        std::make_shared<display::Quad>(100, 100), recorder, keys::VantorJoystickController::Keys { LEFT, RIGHT, DOWN }));
    joystick.setPosition(20, 200);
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
    EXPECT_EQ(knob->x(), 50); // it goes no further than this
}

TEST_F(Controls, TheFullJoystickKnowsEightDirections)
{
    const auto quad = [] { return std::make_shared<display::Quad>(100, 100); };
    stage.addChild(std::make_shared<keys::VirtualJoystickController>(
        quad(), quad(), quad(), recorder, keys::VirtualJoystickController::Keys { LEFT, RIGHT, DOWN, JUMP }));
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
    auto& jump = stage.addChild(std::make_shared<display::Quad>(50, 50));
    const keys::TouchController hold(jump, recorder, JUMP, keys::TouchController::Hold::yes);
    const keys::TouchController tap(jump, recorder, ATTACK);
    stage.touch(1, TouchPhase::began, { 10, 10 });
    EXPECT_EQ(held(), "J");
    EXPECT_TRUE(recorder.isReleased(ATTACK));
    stage.touch(1, TouchPhase::ended, { 300, 10 });
    EXPECT_EQ(held(), "");
}

TEST_F(Controls, AGamePadSteersTheKnight)
{
    machine::Stores stores({});
    keys::GameInputManager::currentManager();
    machine::GamePads& pads = machine::gamePads();
    const std::string id = pads.add("steering", "Pad");
    const keys::GamePadController controller(id, recorder, { LEFT, RIGHT, DOWN, JUMP, ATTACK });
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

TEST_F(Controls, AGamePadLeavesTheKeysToOthersUntilItIsReallyMoved)
{
    machine::Stores stores({});
    keys::GameInputManager::currentManager();
    machine::GamePads& pads = machine::gamePads();
    const std::string id = pads.add("resting", "Pad");
    pads.move(id, "AXIS_0", 1);
    const keys::GamePadController controller(id, recorder, { LEFT, RIGHT, DOWN, JUMP, ATTACK });
    EXPECT_EQ(held(), "R") << "as the stick stands already";
    pads.move(id, "AXIS_0", 0);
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

} // namespace
