/*
 * Tracks a value between limits and covers the whole stage while doing so. `updateProgress` moves
 * the value with a single tween that calls the virtual `setValue` at each step, which lets the
 * movie variant turn the value into a frame. The movie gets the current value again when it is
 * shown, and the refresh that follows places it.
 */
#include "ui/loading_progress.h"

#include "display/stage.h"

#include <cmath>

namespace ui {

BaseLoadingProgress::BaseLoadingProgress(double value, double minimum, double maximum)
{
    setAutoFillBackgroundSkin(AutoFill::yes);
    // The limits come first, because `setValue` uses them: with a minimum of 20 and a maximum of
    // 100, a value of 10 becomes 20.
    BaseLoadingProgress::setMinimum(minimum);
    BaseLoadingProgress::setMaximum(maximum);
    BaseLoadingProgress::setValue(value);
}

tween::Running& BaseLoadingProgress::updateProgress(double value, double duration, double delay, tween::Ease transition)
{
    target_ = value;
    if (!lastTween_.isActive()) {
        // `target_` is read at each step. Half way from 0 to 50, a new target of 100 lifts the
        // value from 25 to 50 at the same share.
        const auto move = [this, from = std::optional<double>()](double share) mutable {
            from = from.value_or(this->value());
            setValue(std::lerp(*from, target_, share));
        };
        lastTween_ = tween::play(
            { .duration = duration, .changes = { { tween::setter(move), 1 } }, .ease = transition, .delay = delay }, tween::mainJuggler());
    }
    return lastTween_;
}

void BaseLoadingProgress::onAddedToStage()
{
    BaseComponent::onAddedToStage();
    resizing_ = stage()->resized.connect([this] { invalidate(); });
}

void BaseLoadingProgress::refresh()
{
    const display::Stage& stage = display::Stage::current();
    setSize(stage.width(), stage.height());
    setPosition(0, 0);
    BaseComponent::refresh();
}

MovieLoadingProgress::MovieLoadingProgress(const MovieObject::Source& movie, double value, double minimum, double maximum)
    : BaseLoadingProgress(value, minimum, maximum)
    , movie_(movie, this)
{
}

void MovieLoadingProgress::setValue(double value)
{
    BaseLoadingProgress::setValue(value);
    // A maximum of 0 gives a share of 1 instead of a division by 0.
    const double share = this->value() < maximum() ? this->value() / maximum() : 1;
    movie_.stopAt(movie_.totalFrames() * share);
}

void MovieLoadingProgress::initialize()
{
    BaseLoadingProgress::initialize();
    movie_.setOnCompleteFunc([this] { showMovie(); });
}

void MovieLoadingProgress::showMovie()
{
    movie_.show(MovieObject::AutoPlay::no);
    setValue(value());
    for (const auto& [property, value] : initProperties)
        movie_.set(property, value);
    invalidate();
}

void MovieLoadingProgress::refresh()
{
    BaseLoadingProgress::refresh();
    if (!movie_.isLoaded())
        return;
    movie_.setX(width() - movie_.width() - padding().right);
    movie_.setY(height() - movie_.height() - padding().bottom);
}

} // namespace ui
