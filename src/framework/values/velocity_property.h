#pragma once

#include "cycle/timer.h"
#include "tween/tween.h"
#include "values/numeric_property.h"

namespace values {

/// A movement along one axis: a run, a jump, a knockback. Its value runs from 0 to a distance; its owner updates it once in
/// each step and then moves by `delta`.
class VelocityProperty final : public NumericProperty {
public:
    static constexpr double UNLIMITED = std::numeric_limits<double>::infinity();

    /// `delta` is kept between `minimum` and `maximum`, except for what `push` adds.
    explicit VelocityProperty(double minimum = -UNLIMITED, double maximum = UNLIMITED)
        : smallestDelta_(minimum)
        , greatestDelta_(maximum)
    {
    }

    /// Sets a movement of so many pixels in so many seconds. A linear movement ends after its last whole step, and its
    /// distance is shortened to match.
    void setVelocity(const cycle::Timer& timer, double distance, double duration, tween::Ease ease = tween::quadOut);
    double distance() const { return distance_; }
    void setDistance(double value) { distance_ = value; }
    double duration() const { return duration_; }
    /// The speed in pixels per second, and per step.
    double velocity() const { return velocity_; }
    double distancePerFrame() const { return velocity_ * frameDuration_; }

    /// Starts the movement with the next step. If it still runs, it starts again from the beginning.
    void start(double delay = 0, double scaleDistance = 1, double scaleDuration = 1);
    /// Returns the movement as a tween, which the owner adds to a timeline.
    tween::Tween getTween(
        double delay = 0, std::function<void()> onComplete = {}, double scaleDistance = 1, double scaleDuration = 1);
    /// Starts the movement with a distance of 0, for an owner that moves itself by `distancePerFrame`. The movement must be
    /// linear.
    void startLinearMovement();

    /// Stops the movement at once.
    void stop();
    /// Lets the movement make one more step, and then ends it.
    void finish() { isFinishing_ = true; }

    bool isCompleted() const { return !isMoving_; }
    /// The seconds left of the running movement.
    double remainDuration() const;

    /// The distance of this step. The steps of a movement add up to less than its whole distance.
    double delta() const override { return delta_; }
    /// The distance that the next step would cover.
    double nextDelta() const;
    /// Adds a distance to the next step, even if no movement runs.
    void push(double distance) { push_ += distance; }

    bool update() override;
    void reset(Reset type = {}) override;
    /// Ends the movement; it can be started again.
    void dispose() override;

private:
    void begin(double scaleDistance, double scaleDuration);
    void end();
    void moveTo(double time);

    double smallestDelta_;
    double greatestDelta_;

    double distance_ = 0;
    double duration_ = 0;
    double velocity_ = 0;
    double frameDuration_ = cycle::STEP_DURATION;
    tween::Ease ease_ = tween::quadOut;

    bool isMoving_ = false;
    bool isFinishing_ = false;
    double wholeDistance_ = 0; ///< the distance of the running movement
    double wholeDuration_ = 0;
    tween::Ease wholeEase_ = tween::quadOut;
    double time_ = 0; ///< seconds since the start; negative during the delay
    std::shared_ptr<char> timelineLife_; ///< exists while a timeline drives the movement
    double delta_ = 0;
    double push_ = 0;
};

} // namespace values
