#pragma once

#include "display/frame_movie.h"

namespace ui {

/// Covers the whole stage while a level loads. Its movie turns on as far as the work has come.
class LoadingProgress : public display::Container {
public:
    /// Without a movie only the cover is seen.
    LoadingProgress(double stageWidth, double stageHeight, std::shared_ptr<display::FrameMovie> movie, double margin = 50);

    /// From 0 to 1.
    double value() const { return value_; }
    bool isCompleted() const { return value_ >= 1; }

    /// Moves toward the target, which may change on the way; the whole way takes so many seconds.
    void advance(double seconds, double target, double duration);

private:
    std::shared_ptr<display::FrameMovie> movie_;
    double time_ = 0;
    double value_ = 0;
};

/// Falls over a screen that leaves. It is gone once the next one has a cover of its own.
void lowerCurtain(std::shared_ptr<display::Node> cover);
/// What covered the stage flies up and is gone after so many seconds.
inline constexpr double CURTAIN_SECONDS = 0.4;
void raiseCurtain(std::shared_ptr<display::Node> cover);

} // namespace ui
