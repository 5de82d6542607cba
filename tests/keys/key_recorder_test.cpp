/*
 * Follows key events from the simulated keyboard through `KeyboardController` into `KeyRecorder`,
 * and checks what the recorder tells a game step about them. A key has to be registered with
 * `recordInput` before it is noticed. Presses and releases stay visible until `update` ends the
 * step, while holding lasts until the key goes up or the recorder lets go. Times come from the
 * main juggler, so the tests move the clock by advancing it.
 */
#include "keys/key_recorder.h"
#include "keys/keyboard_controller.h"
#include "machine/keyboard.h"
#include "tween/juggler.h"

#include <gtest/gtest.h>

namespace {

constexpr std::uint32_t LEFT = 37;
constexpr std::uint32_t RIGHT = 39;
constexpr std::uint32_t OTHER = 65;

// The keyboard is one object for the whole program, so the destructor lets go of all keys;
// otherwise a key held at the end of one test would still be down in the next. `controller` refers
// to `recorder` and must be declared after it.
class Recorder : public testing::Test {
protected:
    Recorder()
    {
        recorder.recordInput(LEFT).recordInput(RIGHT);
        controller.init();
    }
    ~Recorder() override { keyboard.releaseAll(); }

    machine::Keyboard& keyboard = machine::keyboard();
    keys::KeyRecorder recorder;
    keys::KeyboardController controller { recorder };
};

TEST_F(Recorder, ShowsEachKeyToOneStep)
{
    keyboard.press(LEFT);
    keyboard.press(LEFT); // the system repeats a held key
    EXPECT_TRUE(recorder.isPressed(LEFT) && recorder.isHold(LEFT));
    recorder.update();
    tween::mainJuggler().advanceTime(0.02); // the next displayed frame
    EXPECT_FALSE(recorder.isPressed(LEFT));
    EXPECT_TRUE(recorder.isHold(LEFT));

    // A tap between two steps is not lost.
    keyboard.press(RIGHT);
    // RIGHT went down 0.02 later than LEFT, so it has been held for less time. Once RIGHT is up
    // the answer turns round, and the key still held counts as the shorter.
    EXPECT_TRUE(recorder.isHoldShorter(RIGHT, LEFT));
    EXPECT_FALSE(recorder.isHoldShorter(LEFT, RIGHT));
    keyboard.release(RIGHT);
    EXPECT_TRUE(recorder.isPressed(RIGHT) && recorder.isReleased(RIGHT));
    EXPECT_FALSE(recorder.isHold(RIGHT));
    EXPECT_TRUE(recorder.isHoldShorter(LEFT, RIGHT));
    recorder.update();
    EXPECT_FALSE(recorder.isPressed(RIGHT) || recorder.isReleased(RIGHT));

    keyboard.press(OTHER);
    EXPECT_FALSE(recorder.isPressedOrHold(OTHER)) << "nobody has registered it";
}

TEST(KeyRecorder, HasABitForEachOf31Keys)
{
    keys::KeyRecorder recorder;
    for (std::uint32_t key = 1; key <= 31; ++key)
        recorder.recordInput(key);
    recorder.keyDown(31);
    EXPECT_TRUE(recorder.isHold(31));
    EXPECT_FALSE(recorder.isHold(30));
    EXPECT_THROW(recorder.recordInput(32), std::logic_error);
    // This recorder has registered no keys, so a combination that needs key 2 is refused.
    EXPECT_THROW(keys::KeyRecorder().recordCombo(1, { 2 }), std::logic_error);
}

TEST(KeyRecorder, ReleasesAKeyForACombination)
{
    constexpr std::uint32_t COMBO = 1000;
    keys::KeyRecorder recorder;
    recorder.recordInput(LEFT).recordInput(RIGHT).recordCombo(COMBO, { LEFT, RIGHT, LEFT });
    // Waits, taps the key and tells whether that tap completed the combination. The answer has to
    // be read before `update`, which clears it.
    const auto tap = [&](std::uint32_t key, double wait = 0.3) {
        tween::mainJuggler().advanceTime(wait);
        recorder.keyDown(key);
        recorder.keyUp(key);
        const bool isReleased = recorder.isReleased(COMBO);
        recorder.update();
        return isReleased;
    };
    EXPECT_FALSE(tap(LEFT) || tap(RIGHT));
    EXPECT_TRUE(tap(LEFT));
    EXPECT_FALSE(tap(RIGHT) || tap(LEFT)) << "the LEFT that ended one combination does not begin another";
    // The LEFT of the line above could begin a new combination, but a wait of 0.32 breaks it where
    // 0.3 does not. The late LEFT then counts as a first key, so RIGHT and LEFT are enough in the
    // next line.
    EXPECT_FALSE(tap(RIGHT) || tap(LEFT, 0.32)) << "too slow";
    EXPECT_TRUE(tap(RIGHT) || tap(LEFT));
}

TEST_F(Recorder, LetsGoOfAllKeysForADialog)
{
    keyboard.press(LEFT);
    recorder.disconnect();
    recorder.disconnect(); // a second call changes nothing
    EXPECT_FALSE(recorder.hasAnyConnection());
    EXPECT_TRUE(recorder.isReleased(LEFT));
    EXPECT_FALSE(recorder.isPressedOrHold(LEFT));
    // The recorder hears neither of these two events. `connect` has to ask the keyboard which keys
    // are down, and so finds RIGHT but not LEFT.
    keyboard.release(LEFT);
    keyboard.press(RIGHT);
    EXPECT_FALSE(recorder.isPressedOrHold(RIGHT));

    recorder.connect();
    EXPECT_TRUE(recorder.hasAllConnection());
    EXPECT_FALSE(recorder.isHold(LEFT));
    EXPECT_TRUE(recorder.isHold(RIGHT)) << "the player is still holding it down";
    keyboard.press(RIGHT); // the system repeats a held key
    EXPECT_FALSE(recorder.isPressed(RIGHT)) << "the key was pressed before `connect`";
    keyboard.release(RIGHT);
    keyboard.press(RIGHT);
    EXPECT_TRUE(recorder.isPressed(RIGHT));

    // Without the automatic release only the press is forgotten, and the key still counts as held.
    recorder.disconnect(keys::KeyRecorder::AutoReleaseKeys::no);
    EXPECT_FALSE(recorder.isPressed(RIGHT));
    EXPECT_TRUE(recorder.isHold(RIGHT));
    recorder.disconnect();
    EXPECT_FALSE(recorder.isHold(RIGHT)) << "this call releases the key that the first one left held";
}

TEST_F(Recorder, KnowsHowLongAKeyWasHeld)
{
    keyboard.press(LEFT);
    tween::mainJuggler().advanceTime(0.5);
    EXPECT_TRUE(recorder.isHoldingFor(0.4, LEFT));
    keyboard.release(LEFT);
    EXPECT_TRUE(recorder.isHoldAndReleasedFor(0.4, LEFT));
    EXPECT_FALSE(recorder.isHoldAndReleasedFor(0.6, LEFT));
    recorder.update();
    // The hold of 0.5 belongs to the earlier press and must not be counted for this release.
    recorder.keyUp(LEFT); // released without being pressed, as by a `ButtonController`
    EXPECT_FALSE(recorder.isHoldAndReleasedFor(0.4, LEFT));
}

} // namespace
