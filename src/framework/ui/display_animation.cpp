/*
 * Plays one tween at a time on a part, moving the part itself on the way out but only its drawn
 * offset on the way in.
 */
#include "ui/display_animation.h"

#include "base/link.h"
#include "motion/tween_utils.h"

namespace ui {

void DisplayAnimation::animate(display::Node& part, Way way, double seconds, const motion::TweenInfo& from, const motion::TweenInfo& to)
{
    if (lastTween_.isActive() && way == Way::in && way_ == Way::in)
        return; // the part is already appearing
    // Must come before the position is read below, or a part caught halfway would take that point
    // as its place of rest.
    lastTween_.finish();
    way_ = way;
    const base::Point rest { part.x(), part.y() };
    tween::Tween movement = *motion::fromTo(part, seconds, from, to);
    if (way == Way::out) {
        lastTween_ = tween::play(std::move(movement), tween::mainJuggler());
        return;
    }
    // While a part appears, only its drawing moves: it takes touches at its final position.
    const auto drawAside = [part = base::Link(&part), rest] {
        if (!part)
            return;
        // If the tween sets x to 40 and the rest is 100, the offset becomes -60 and x returns to
        // 100. A second run without a new tween step would reset the offset to 0.
        part->setDrawnOffset({ part->x() - rest.x, part->y() - rest.y });
        part->setPosition(rest.x, rest.y);
    };
    // Takes the start values before drawAside puts the part back at rest.
    for (tween::Change& change : movement.changes)
        change.from = change.number.get();
    movement.onProgress = [drawAside](tween::Tween::Moment moment) {
        if (moment == tween::Tween::Moment::update)
            drawAside();
    };
    lastTween_ = tween::play(std::move(movement), tween::mainJuggler());
    drawAside();
}

} // namespace ui
