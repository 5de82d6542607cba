#include "scripts/fly_in.h"

#include "catalog/random.h"
#include "display/node_number.h"
#include "display/stage.h"
#include "tween/timeline.h"

namespace scripts {

using display::Property;

namespace {

    void fly(display::Container& plane, std::shared_ptr<display::Image> picture, base::Point from, base::Point to, double fallTo,
        double turns, double burst)
    {
        display::Image& spark = plane.addChild(std::move(picture));
        spark.setTouchable(false);
        spark.setPivot({ spark.canvasWidth() / 2, spark.canvasHeight() / 2 });
        spark.setPosition(from.x, from.y);

        const double width = spark.stage() ? spark.stage()->width() : 0;
        const double drift = (catalog::RNG().random() - 0.5) * width / 4;
        const auto to_ = [&](Property property, double value) { return tween::Change { display::number(spark, property), value }; };
        // It drifts aside and bounces down, until the glide to its end takes over both ways.
        tween::play({ .duration = 0.3, .changes = { to_(Property::x, from.x + drift) } }).keep();
        tween::play({ .duration = 1, .changes = { to_(Property::y, fallTo) }, .ease = tween::bounceIn }).keep();
        std::vector<tween::Change> glide { to_(Property::x, to.x), to_(Property::y, to.y) };
        if (turns != 0)
            glide.push_back(to_(Property::rotation, turns));
        tween::play({ .duration = 0.7, .changes = std::move(glide), .delay = 0.3 }).keep();
        tween::play({ .duration = 0.4,
                        .changes = { to_(Property::scale, burst), to_(Property::alpha, 0) },
                        .delay = 0.6,
                        .onComplete =
                            [link = spark.weak_from_this()] {
                                if (const auto done = link.lock())
                                    done->removeFromParent();
                            } })
            .keep();
    }

} // namespace

void flyToCounter(display::Container& plane, std::shared_ptr<display::Image> spark, base::Point from, const base::Rectangle& counter)
{
    const base::Point middle { counter.x + counter.width / 2, counter.y + counter.height / 2 };
    fly(plane, std::move(spark), from, middle, middle.y, 0, 3);
}

void flyToCombo(display::Container& plane, std::shared_ptr<display::Image> star, base::Point from, const base::Rectangle& combo)
{
    const base::Point end { combo.right(), combo.y + combo.height / 2 };
    fly(plane, std::move(star), from, end, end.y, 7, 2);
}

} // namespace scripts
