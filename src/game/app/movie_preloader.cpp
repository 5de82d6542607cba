#include "app/movie_preloader.h"

#include "base/log.h"
#include "ui/curtain.h"

#include <utility>

namespace app {

MoviePreloader::MoviePreloader(display::Stage& stage, NextFrame nextFrame, double delay)
    : BaseFrame(stage)
    , nextFrame_(nextFrame)
    , delay_(delay)
{
}

void MoviePreloader::show(std::shared_ptr<display::FrameMovie> movie)
{
    clip_ = std::move(movie);
    if (!clip_)
        return;
    stage().addChild(clip_);
    initialize();
    if (onMovieLoadComplete)
        onMovieLoadComplete();
}

void MoviePreloader::initialize()
{
    constexpr double MARGIN = 50;
    if (std::exchange(isInited_, true))
        return;
    if (initializeFunc)
        return initializeFunc();
    alignRight(*clip_, clip_->nominalWidth(), -MARGIN);
    alignBottom(*clip_, clip_->nominalHeight());
}

void MoviePreloader::advance(double seconds, double progress)
{
    time_ += seconds;
    progress_ = progress;
    if (clip_ && nextFrame_ != NextFrame::stay)
        clip_->setCurrentFrame(clip_->totalFrames() * progress);
}

bool MoviePreloader::isReady() const
{
    return nextFrame_ != NextFrame::stay && progress_ >= 1 && time_ >= delay_;
}

void MoviePreloader::onPreloadComplete()
{
    if (clip_ && clip_->parent())
        ui::raiseCurtain(std::exchange(clip_, {}));
    else
        base::log("[WARNING] The loading movie cannot leave: it is not shown.");
}

} // namespace app
