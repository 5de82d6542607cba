#pragma once

#include "app/base_frame.h"
#include "display/frame_movie.h"

#include <functional>
#include <memory>

namespace app {

/// Shows a loading movie that turns on as far as the work has come.
class MoviePreloader : private BaseFrame {
public:
    enum class NextFrame {
        whenReady,
        stay // somebody else closes it
    };
    /// It stands at least for so many seconds.
    explicit MoviePreloader(display::Stage& stage, NextFrame nextFrame = NextFrame::whenReady, double delay = 0.1);

    /// Called once, when there is a movie to be placed. Otherwise it stands at the bottom right.
    std::function<void()> initializeFunc;
    /// Called for each movie, once it is seen.
    std::function<void()> onMovieLoadComplete;

    /// Without a movie it only takes its time.
    void show(std::shared_ptr<display::FrameMovie> movie);
    const std::shared_ptr<display::FrameMovie>& displayObject() const { return clip_; }

    /// The share of the work that is done, after so many seconds more.
    void advance(double seconds, double progress);
    /// What comes next may begin.
    bool isReady() const;

    /// The movie leaves.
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
