#include "values/velocity_property.h"

#include "cycle/step.h"

#include <cmath>
#include <stdexcept>
#include <utility>

namespace values {

void VelocityProperty::setVelocity(double distance, double duration, tween::Ease ease)
{
    velocity_ = duration == 0 ? 0 : distance / duration;
    ease_ = ease;
    if (ease == tween::linear) {
        duration = std::trunc(duration / cycle::STEP_DURATION + cycle::TIME_TOLERANCE) * cycle::STEP_DURATION;
        if (duration == 0)
            throw std::logic_error("A linear movement must last at least one step.");
        distance = velocity_ * duration;
    }
    distance_ = distance;
    duration_ = duration;
}

void VelocityProperty::start(double delay, double scaleDistance, double scaleDuration)
{
    stop();
    wholeDistance_ = distance_ * scaleDistance;
    wholeDuration_ = duration_ * scaleDuration;
    if (ease_ == tween::linear)
        wholeDistance_ *= 1 - cycle::STEP_DURATION / wholeDuration_;
    time_ = -delay;
    isMoving_ = true;
}

void VelocityProperty::stop()
{
    isMoving_ = isFinishing_ = false;
    covered_ = delta_ = push_ = 0;
}

double VelocityProperty::remainDuration() const
{
    return isMoving_ ? std::min(wholeDuration_ - time_, wholeDuration_) : 0;
}

void VelocityProperty::advance()
{
    delta_ = push_;
    push_ = 0;
    if (!isMoving_)
        return;
    time_ += cycle::STEP_DURATION;
    if (time_ < cycle::TIME_TOLERANCE)
        return;
    const bool isLast = time_ > wholeDuration_ - cycle::TIME_TOLERANCE;
    if (!isLast || ease_ == tween::linear) {
        const double covered = wholeDistance_ * ease_(time_ / wholeDuration_);
        delta_ += covered - covered_;
        covered_ = covered;
    }
    isMoving_ = !isLast && !std::exchange(isFinishing_, false);
}

} // namespace values
