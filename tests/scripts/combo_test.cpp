/*
 * Drives the combo counter by hits and simulated time and compares its hits and signals, then
 * checks that the hud makes room for a bubble. ComboLevel provides the stage, the hud and the
 * combo; time passes only when a test calls seconds() or advance().
 */
#include "scripts/combo.h"

#include "display/quad.h"
#include "keys/key_recorder.h"
#include "scripts/hud.h"
#include "support/box_stage.h"
#include "support/test_level.h"
#include "widgets/callout.h"

#include <gtest/gtest.h>

using scripts::Combo;
using scripts::Hud;

namespace {

// Economy and recorder are declared before the hud and the hud before the combo, because each is
// handed to the next when it is built.
struct ComboLevel : BoxStage, TestLevel {
    ComboLevel()
        : TestLevel({ " " })
    {
    }

    void hit(int times)
    {
        while (times-- > 0)
            combo.hit();
    }
    // Rounds to whole steps of 0.02 s; without the added half, a quotient just below a whole
    // number would lose a step.
    void seconds(double value) { step(static_cast<int>(value / 0.02 + 0.5)); }

    rules::Economy economy { profile::LPlayerSlot::shared() };
    keys::KeyRecorder recorder;
    Hud hud { *this, screen().addPlane(Hud::createInterfacePlane(*this, recorder, Hud::levelPlan(640, 360))), economy };
    Combo combo { *this, hud };
};

} // namespace

TEST(Combo, EndsSoonerTheLongerItIs)
{
    // The number of hits and the seconds the combo then lasts. With 8 hits it is still there after
    // 7.9 s and gone after 8.1 s, which also leaves the next row a count of 0.
    const std::pair<int, double> times[] = { { 1, 10 }, { 2, 9 }, { 7, 9 }, { 8, 8 }, { 14, 7 }, { 20, 6 }, { 25, 6 }, { 26, 5 }, { 40, 5 } };
    ComboLevel level;
    for (const auto& [hits, seconds] : times) {
        level.hit(hits);
        level.seconds(seconds - 0.1);
        EXPECT_EQ(level.combo.hits(), hits);
        level.seconds(0.2);
        EXPECT_EQ(level.combo.hits(), 0) << hits << " hits";
    }
}

TEST(Combo, IsProlongedByCoinsButNeverBeyondTenSeconds)
{
    ComboLevel level;
    level.hit(1);
    level.seconds(0.5);
    // 9.5 s are left here. Prolonging fills them up to 10 and not beyond, so the combo lives after
    // 9.9 s more and is over after 10.1 s.
    level.combo.prolong();
    level.seconds(9.9);
    EXPECT_EQ(level.combo.hits(), 1);
    level.seconds(0.2);
    EXPECT_EQ(level.combo.hits(), 0);
}

TEST(Combo, GlowsBurnsAndTellsWhenTheFireIsOut)
{
    ComboLevel level;
    std::string events;
    const base::Connection listening[] = {
        level.combo.glowed.connect([&] { events += 'g'; }),
        level.combo.burnt.connect([&] { events += 'f'; }),
        level.combo.burntOut.connect([&](int hits) { events += std::to_string(hits); }),
    };
    level.hit(17);
    EXPECT_EQ(events, "gggggggff");
    level.combo.hide(); // as when the knight comes back to life, or strikes the statue
    level.hit(1);
    level.seconds(8);
    // Hiding reports the fire out at 17 but keeps the count: the next hit burns at once as the
    // 18th, and the end of the combo reports 18.
    EXPECT_EQ(events, "gggggggff17f18");
    // Fifteen hits only glow, so it is the 16th and the 17th that burnt above.
    level.hit(15);
    level.seconds(8);
    EXPECT_EQ(events, "gggggggff17f18ggggggg") << "`burntOut` is emitted only if the combo has burnt";
}

TEST(Hud, HidesTheStarsBehindABubble)
{
    ComboLevel level;
    const auto& counters = level.hud.plane().children();
    // The counter of the stars is recognised by its text, none of three found.
    const auto stars = std::ranges::find_if(counters, [](const auto& counter) {
        const auto* const button = dynamic_cast<const widgets::Button*>(counter.get());
        return button && button->label() == "0 / 3";
    });
    ASSERT_NE(stars, counters.end());
    display::Quad& sign = level.stage.addChild(std::make_shared<display::Quad>(10, 10));
    // The sign is placed so that the bubble above it reaches the counters. The half second after
    // it lets the fading finish.
    sign.setPosition(60, 150);
    const auto bubble = widgets::Callout::show(std::make_shared<display::Quad>(100, 100), sign, widgets::Callout::Side::above);
    level.advance(0.5);
    EXPECT_EQ((*stars)->alpha(), 0);
    bubble->close();
    level.advance(0.5);
    EXPECT_EQ((*stars)->alpha(), 1);
}
