#pragma once

#include "app/base_frame.h"
#include "display/frame_movie.h"

#include <functional>
#include <memory>

namespace app {

/// Shows a loading movie as a progress bar: its frame depends on how much of the work is done.
class MoviePreloader : private BaseFrame {
public:
    enum class NextFrame {
        whenReady,
        stay // the movie does not show the progress
    };
    /// The movie stays for at least `delay` seconds.
    explicit MoviePreloader(display::Stage& stage, NextFrame nextFrame = NextFrame::whenReady, double delay = 0.1);

    /// Called once, to place the movie. Without this function it stands at the bottom right.
    std::function<void()> initializeFunc;
    /// Called for each movie when it is shown.
    std::function<void()> onMovieLoadComplete;

    /// Shows a movie. If it is null, nothing is shown, but the delay still counts.
    void show(std::shared_ptr<display::FrameMovie> movie);
    const std::shared_ptr<display::FrameMovie>& displayObject() const { return clip_; }

    /// Moves on by so many seconds. `progress` is the share of the work that is done.
    void advance(double seconds, double progress);
    /// Whether the work is done and the delay is over. Always false with `NextFrame::stay`: then the caller decides when
    /// the movie leaves.
    bool isReady() const;

    /// Lets the movie leave.
    void onPreloadComplete();

private:
    void initialize();

    NextFrame nextFrame_;
    double delay_;
    double time_ = 0;
    double progress_ = 0;
    bool isInited_ = false;
    std::shared_ptr<display::FrameMovie> clip_;
};

} // namespace app
