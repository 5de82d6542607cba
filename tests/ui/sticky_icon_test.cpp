/*
 * Checks an icon that keeps a place relative to a control, and a juggler that holds its cycles
 * back for a delay. An offset is either a share of the control's size or a distance from its
 * borders, and the icon works out its position from the control's bounds. If the control changes,
 * the icon follows with the next frame.
 */
#include "motion/cycle_juggler.h"
#include "support/control_stage.h"
#include "ui/sticky_icon.h"

namespace {

TEST(StickyIcon, KeepsItsPlaceAtItsControl)
{
    ControlStage stage;
    const auto control = std::make_shared<widgets::Control>();
    control->setPosition(100, 50);
    control->setSize(200, 80);
    stage.stage.addChild(control);
    ui::StickyIcon icon(display::Texture::from(display::Picture(8, 8)), *control);
    using Icon = ui::StickyIcon;
    // The control spans 100 to 300 and 50 to 130. A ratio of 1 gives its right edge, and borders
    // count inwards: 300 - 10 = 290 and 130 - 5 = 125. If both left and right are given, left
    // wins.
    const struct {
        Icon::Offset offset;
        base::Point place;
    } cases[] = { { Icon::Ratio { 1, 0 }, { 300, 50 } }, { Icon::Border { .right = 10, .bottom = 5 }, { 290, 125 } },
        { Icon::Border { .left = 7, .right = 10 }, { 107, 50 } } };
    for (const auto& [offset, place] : cases) {
        icon.setOffset(offset);
        EXPECT_EQ((base::Point { icon.x(), icon.y() }), place);
    }
    icon.setOffset(Icon::Ratio { 1, 1 });
    control->setSize(20, 10);
    stage.advance(0.02);
    EXPECT_EQ((base::Point { icon.x(), icon.y() }), (base::Point { 120, 60 }));

    int told = 0;
    // The function changes the offset of the icon that is just being placed. This must not call it
    // again, and the new offset has to count at once: 50 - 8 = 42.
    Icon above(display::Texture::from(display::Picture(8, 8)), *control, [&](Icon& placed) {
        ++told;
        placed.setAdditionalOffset(0, -placed.height());
    });
    above.validate();
    EXPECT_EQ(above.y(), 42);
    EXPECT_EQ(told, 1);
}

TEST(CycleJuggler, UpdatesItsCyclesOnceItsDelayHasRunOut)
{
    struct Counter : cycle::Cycle {
        int updates = 0;
        bool update() override { return ++updates > 0; }
    } counter;
    motion::CycleJuggler juggler;
    juggler.cycles().registerCycle(counter);
    juggler.setDelay(0.5);
    // The steps add up to 0.2, 0.4, 0.6 and 0.8, so the third is the first to pass the delay of
    // 0.5. From then on each step updates once.
    for (const int updates : { 0, 0, 1, 2 }) {
        juggler.advanceTime(0.2);
        EXPECT_EQ(counter.updates, updates);
    }
}

} // namespace
