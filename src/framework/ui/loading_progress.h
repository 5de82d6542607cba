#pragma once

#include "tween/timeline.h"
#include "ui/base_component.h"
#include "ui/movie_object.h"

#include <map>

namespace ui {

/// Shows the progress of something that the player waits for.
class ILoadingProgress {
public:
    virtual ~ILoadingProgress() = default;

    virtual double value() const = 0;
    virtual void setValue(double value) = 0;
    virtual double minimum() const = 0;
    virtual void setMinimum(double value) = 0;
    virtual double maximum() const = 0;
    virtual void setMaximum(double value) = 0;
    virtual bool isCompleted() const = 0;

    /// Animates the value to a target. If an animation is already running, it only gets the new target and still ends at
    /// the same time. Returns the animation.
    virtual tween::Running& updateProgress(double value, double duration = 0, double delay = 0, tween::Ease transition = tween::linear) = 0;
};

/// Covers the whole stage while something loads.
class BaseLoadingProgress : public BaseComponent, public ILoadingProgress {
public:
    explicit BaseLoadingProgress(double value = 0, double minimum = 0, double maximum = 100);

    /// The value. `setValue` raises it to the minimum, but does not limit it to the maximum.
    double value() const override { return value_; }
    void setValue(double value) override { value_ = std::max(minimum(), value); }
    /// The lowest value, which is never above the maximum.
    double minimum() const override { return std::min(minimum_, maximum_); }
    void setMinimum(double value) override { minimum_ = std::max(0.0, value); }
    double maximum() const override { return maximum_; }
    void setMaximum(double value) override { maximum_ = value; }
    bool isCompleted() const override { return value_ >= maximum_; }

    tween::Running& updateProgress(double value, double duration = 0, double delay = 0, tween::Ease transition = tween::linear) override;
    /// Stops the value until the next `updateProgress`.
    void hold() { lastTween_.stop(); }

protected:
    void refresh() override;
    void onAddedToStage() override;

private:
    base::Connection resizing_;
    double value_ = 0;
    double minimum_ = 0;
    double maximum_ = 0;
    double target_ = 0;
    tween::Running lastTween_;
};

/// Shows the progress as a frame of a movie in the lower right corner.
class MovieLoadingProgress : public BaseLoadingProgress {
public:
    explicit MovieLoadingProgress(const MovieObject::Source& movie, double value = 0, double minimum = 0, double maximum = 100);

    MovieObject& movie() { return movie_; }
    /// The properties that the movie gets when it is loaded.
    std::map<display::Property, display::PropertyValue> initProperties;

    void setValue(double value) override;
    /// Whether the movie has reached its last frame. Also true while no movie is loaded, so that nobody waits for it.
    bool isCompleted() const override { return movie_.currentFrame() >= movie_.totalFrames(); }

protected:
    void initialize() override;
    void refresh() override;

private:
    void showMovie();

    MovieObject movie_;
};

} // namespace ui
