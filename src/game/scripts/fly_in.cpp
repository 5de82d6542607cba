/*
 * Sends a picture from one point to another and lets it swell or shrink and fade at the end. Four
 * overlapping tweens share the work and all are over after one second, when the picture leaves the
 * plane by itself. The two public functions differ only in the target point, the rotation and the
 * final scale.
 */
#include "scripts/fly_in.h"

#include "catalog/random.h"
#include "display/node_number.h"
#include "display/stage.h"
#include "tween/timeline.h"

namespace scripts {

using display::Property;

namespace {

    void fly(
        display::Container& plane, std::shared_ptr<display::Image> picture, base::Point from, base::Point to, double turns, double burst)
    {
        display::Image& spark = plane.addChild(std::move(picture));
        spark.setTouchable(false);
        spark.pivotOnMiddle();
        spark.setPosition(from);

        // A picture without a stage gets the width 0 and so no drift. On a stage 800 wide, random
        // values from 0 to 1 give a drift from -100 to 100.
        const double width = spark.stage() ? spark.stage()->width() : 0;
        const double drift = (catalog::RNG().random() - 0.5) * width / 4;
        const auto change = [&](Property property, double value) { return tween::Change { display::number(spark, property), value }; };
        // The spark drifts aside and bounces towards the height of its target. After 0.3 s it glides straight to the target
        // instead.
        tween::play({ .duration = 0.3, .changes = { change(Property::x, from.x + drift) } }).keep();
        tween::play({ .duration = 1, .changes = { change(Property::y, to.y) }, .ease = tween::bounceIn }).keep();
        std::vector<tween::Change> glide { change(Property::x, to.x), change(Property::y, to.y) };
        if (turns != 0)
            glide.push_back(change(Property::rotation, turns));
        tween::play({ .duration = 0.7, .changes = std::move(glide), .delay = 0.3 }).keep();
        // The callback holds only a weak link, so if the picture is already gone, lock() gives
        // null and nothing happens.
        const auto leave = [link = spark.weak_from_this()] {
            if (const auto done = link.lock())
                done->removeFromParent();
        };
        // Starts at 0.6 s and lasts 0.4 s, while the glide starts at 0.3 s and lasts 0.7 s: both
        // end at 1 s, so the picture bursts as it arrives.
        tween::play({ .duration = 0.4,
                        .changes = { change(Property::scale, burst), change(Property::alpha, 0) },
                        .delay = 0.6,
                        .onComplete = leave })
            .keep();
    }

} // namespace

void flyToCounter(display::Container& plane, std::shared_ptr<display::Image> spark, base::Point from, const base::Rectangle& counter)
{
    fly(plane, std::move(spark), from, counter.middle(), 0, 3);
}

void flyToCombo(display::Container& plane, std::shared_ptr<display::Image> star, base::Point from, const base::Rectangle& combo)
{
    // The 7 is the final rotation and the 2 the final scale. flyToCounter() passes 0 for the
    // rotation, which leaves that change out of the glide altogether.
    fly(plane, std::move(star), from, { combo.right(), combo.middle().y }, 7, 2);
}

} // namespace scripts
