#include "keys/key_recorder.h"
#include "machine/keyboard.h"
#include "tween/juggler.h"

#include <gtest/gtest.h>

namespace {

constexpr std::uint32_t LEFT = 37;
constexpr std::uint32_t RIGHT = 39;

TEST(KeyRecorder, ShowsEachKeyToOneStep)
{
    machine::Keyboard keyboard;
    keys::KeyRecorder recorder;
    const keys::KeyboardController controller(keyboard, recorder);

    keyboard.press(LEFT);
    keyboard.press(LEFT); // repeats
    EXPECT_TRUE(recorder.isPressed(LEFT) && recorder.isHold(LEFT));
    recorder.update();
    tween::mainJuggler().advanceTime(0.02); // the next displayed frame
    EXPECT_FALSE(recorder.isPressed(LEFT));
    EXPECT_TRUE(recorder.isHold(LEFT));

    // A tap between two steps is not lost.
    keyboard.press(RIGHT);
    EXPECT_TRUE(recorder.isHoldShorter(RIGHT, LEFT));
    EXPECT_FALSE(recorder.isHoldShorter(LEFT, RIGHT));
    keyboard.release(RIGHT);
    EXPECT_TRUE(recorder.isPressed(RIGHT) && recorder.isReleased(RIGHT));
    EXPECT_FALSE(recorder.isHold(RIGHT));
    EXPECT_TRUE(recorder.isHoldShorter(LEFT, RIGHT));
    recorder.update();
    EXPECT_FALSE(recorder.isPressed(RIGHT) || recorder.isReleased(RIGHT));
}

TEST(KeyRecorder, ReleasesAKeyForACombination)
{
    constexpr std::uint32_t COMBO = 1000;
    keys::KeyRecorder recorder;
    recorder.recordCombo(COMBO, { LEFT, RIGHT, LEFT });
    const auto tap = [&](std::uint32_t key, double wait = 0.25) {
        tween::mainJuggler().advanceTime(wait);
        recorder.keyDown(key);
        recorder.keyUp(key);
        const bool isReleased = recorder.isReleased(COMBO);
        recorder.update();
        return isReleased;
    };
    EXPECT_FALSE(tap(LEFT) || tap(RIGHT));
    EXPECT_TRUE(tap(LEFT));
    EXPECT_FALSE(tap(RIGHT) || tap(LEFT)) << "each press counts once";
    EXPECT_FALSE(tap(RIGHT) || tap(LEFT, 0.5)) << "too slow";
}

TEST(KeyRecorder, LetsGoOfAllKeysForADialog)
{
    keys::KeyRecorder recorder;
    recorder.keyDown(LEFT);
    recorder.disconnect();
    EXPECT_TRUE(recorder.isReleased(LEFT));
    EXPECT_FALSE(recorder.isPressedOrHold(LEFT));
    recorder.keyDown(RIGHT);
    EXPECT_FALSE(recorder.isPressedOrHold(RIGHT));

    recorder.connect();
    EXPECT_TRUE(recorder.isHold(RIGHT)) << "who still holds it goes on";
    recorder.keyDown(RIGHT); // repeats
    EXPECT_FALSE(recorder.isPressed(RIGHT)) << "but it was not pressed for him";
    recorder.keyUp(RIGHT);
    recorder.keyDown(RIGHT);
    EXPECT_TRUE(recorder.isPressed(RIGHT));
}

} // namespace
