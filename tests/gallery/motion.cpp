/*
 * Shows how movements proceed, in one still picture per page. showMoments lays out a row of equal
 * stars and plans a delayed call for each; the call runs the given function, which starts the
 * movement on that star. Calls and movements are both handed to Page::keep, as they would
 * otherwise be destroyed when the function that made them returns.
 */
#include "page.h"

#include "display/quad.h"
#include "motion/effect_juggler.h"
#include "motion/gfx_utils.h"
#include "motion/tween_utils.h"
#include "tween/timeline.h"
#include "ui/default_theme.h"
#include "ui/gui_factories.h"

namespace gallery {

namespace {

    using display::Property;

    constexpr int MOMENTS = 7;
    // With these sizes a row fits the 480 stage: the label ends at 98, and seven cells of 44 with
    // gaps of 8 reach from 106 to 462, below the limit of 472.
    constexpr double CELL = 44;

    /// Shows a row of stars that make the same movement. Each star starts `step` seconds before the star on its left, so that
    /// one picture shows successive moments from left to right.
    template <class Begin>
    void showMoments(Page& page, const char* name, double step, Begin begin)
    {
        const auto label = ui::createGUIRenderer(name);
        // A fixed width lets the cells of each row begin at the same x, whatever the name.
        label->setWidth(90);
        page.show(label);
        for (int i = 0; i < MOMENTS; ++i) {
            // The star moves inside a cell of its own, so its movement doesn't disturb the row.
            const auto cell = std::make_shared<display::Container>();
            cell->addChild(std::make_shared<display::Quad>(CELL, CELL, 0x6B6BA0));
            const auto star = ui::createImage(ui::DefaultTheme::current().texture("ui/star"), 0.75);
            star->setPosition(CELL / 4, CELL / 4);
            cell->addChild(star);
            page.show(cell);
            // With a step of 0.05 the first star starts at 1.0, just as the picture is due, and
            // the last at 1 - 0.05 * 6 = 0.7, so it shows 0.3 seconds of movement. Six steps must
            // stay below Page::SECONDS. The call may refer to the page because the page itself
            // keeps it.
            page.keep(tween::delayedCall(Page::SECONDS - step * i, [&page, star, begin] { begin(page, *star); }));
        }
        page.nextRow();
    }

    void showEffects(Page& page)
    {
        showMoments(page, "Flash", 0.05, [](Page& target, display::Node& star) {
            auto timeline = std::make_unique<tween::Timeline>();
            motion::flashImage(*timeline, star, 2, 0.3, 0.99, 0.25);
            target.keep(std::move(timeline));
        });
        showMoments(page, "Shake", 0.07, [](Page& target, display::Node& star) {
            auto timeline = std::make_unique<tween::Timeline>();
            motion::shakeDisplayObject(*timeline, star, 3, 5, 5);
            target.keep(std::move(timeline));
        });
        showMoments(page, "Pulse", 0.1, [](Page& target, display::Node& star) {
            auto pulse = std::make_unique<motion::QueuePropertyJuggler>(0.6,
                std::vector<motion::EffectJuggler::PropertySet> {
                    { { Property::alpha, 0 }, { Property::pivotY, 0 } }, { { Property::alpha, 1 }, { Property::pivotY, 15 } } });
            pulse->setFirstValueDefault(true);
            pulse->setTarget(&star);
            // This one is made without a target, so it gets the star and its juggler by hand.
            tween::mainJuggler().add(*pulse);
            target.keep(std::move(pulse));
        });
        showMoments(page, "Tremble", 0.1, [](Page& target, display::Node& star) {
            using Queue = motion::QueuePropertyJuggler;
            target.keep(std::make_unique<Queue>(star, 0.1, Queue::PROPERTIES_SHAKE()));
        });
        // The last star has run for 6 * 0.08 = 0.48 of the 0.5 seconds, so the row covers nearly
        // the whole movement.
        showMoments(page, "Fly in", 0.08, [](Page& target, display::Node& star) {
            target.keep(motion::batchFromTo({ star.shared_from_this() }, { .duration = 0.5 },
                motion::TweenInfo { { { Property::alpha, 0 }, { Property::y, motion::byNow(-25) } } },
                motion::TweenInfo { { { Property::alpha, 1 }, { Property::y, motion::byNow(25) } } }));
        });
    }

    constexpr PageMaker PAGES[] = { { "effects", showEffects } };

} // namespace

std::span<const PageMaker> motionPages() { return PAGES; }

} // namespace gallery
