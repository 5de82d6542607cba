#pragma once

#include "tween/ease.h"

namespace values {

/// A movement along one axis, cut into the distances of single steps: a run, a jump, a knockback. Its owner advances it
/// once in each step and then moves by `delta`.
class VelocityProperty {
public:
    /// So many pixels in so many seconds. With the linear ease it lasts whole steps and keeps its speed.
    void setVelocity(double distance, double duration, tween::Ease ease = tween::quadOut);
    double distance() const { return distance_; }
    double duration() const { return duration_; }
    /// Pixels per second.
    double velocity() const { return velocity_; }

    /// Moves from the next step on, and anew if it still moves.
    void start(double delay = 0, double scaleDistance = 1, double scaleDuration = 1);
    /// At once.
    void stop();
    /// After the step that has begun.
    void finish() { isFinishing_ = true; }

    bool isCompleted() const { return !isMoving_; }
    /// The seconds left of the running movement.
    double remainDuration() const;

    void advance();
    /// What this step covers. The last step of a movement covers nothing; a linear one shares that loss among its steps.
    double delta() const { return delta_; }

    /// Adds a distance to the next step, whether it moves or not.
    void push(double distance) { push_ += distance; }

private:
    double distance_ = 0;
    double duration_ = 0;
    double velocity_ = 0;
    tween::Ease ease_ = tween::quadOut;

    bool isMoving_ = false;
    bool isFinishing_ = false;
    double wholeDistance_ = 0; ///< of the running movement
    double wholeDuration_ = 0;
    double time_ = 0; ///< below 0: it waits
    double covered_ = 0;
    double delta_ = 0;
    double push_ = 0;
};

} // namespace values
