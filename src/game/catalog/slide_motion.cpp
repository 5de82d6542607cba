#include "catalog/slide_motion.h"

#include "display/node_number.h"

namespace catalog {

using display::Property;

namespace {
    constexpr double SECONDS = 0.2;
    constexpr double DISTANCE = 50;
} // namespace

void SlideMotion::finish(display::Node& part)
{
    if (!running_.isActive())
        return;
    running_.stop();
    part.setPosition(end_.x, end_.y);
    part.setAlpha(end_.alpha);
}

void SlideMotion::play(display::Node& part, const Place& from, const Place& to)
{
    end_ = to;
    running_ = tween::play({ .duration = SECONDS,
                               .changes = {
                                   { display::number(part, Property::x), to.x, from.x },
                                   { display::number(part, Property::y), to.y, from.y },
                                   { display::number(part, Property::alpha), to.alpha, from.alpha },
                               },
                               .ease = tween::cubicOut },
        tween::mainJuggler());
}

void SlideMotion::show(display::Node& part)
{
    if (running_.isActive() && isShowing_)
        return;
    finish(part);
    isShowing_ = true;
    play(part, { part.x() - DISTANCE, part.y() - DISTANCE, 0 }, { part.x(), part.y(), 1 });
}

double SlideMotion::hide(display::Node& part)
{
    finish(part);
    isShowing_ = false;
    play(part, { part.x() + DISTANCE, part.y() + DISTANCE, 1 }, { part.x(), part.y(), 0 });
    return SECONDS;
}

} // namespace catalog
