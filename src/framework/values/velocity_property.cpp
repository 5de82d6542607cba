#include "values/velocity_property.h"

#include "tween/juggler.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <utility>

namespace values {

using cycle::TIME_TOLERANCE;

void VelocityProperty::setVelocity(const cycle::Timer& timer, double distance, double duration, tween::Ease ease)
{
    velocity_ = duration == 0 ? 0 : distance / duration;
    ease_ = ease;
    frameDuration_ = timer.frameDuration();
    if (ease == tween::linear) {
        if (duration == 0)
            throw std::logic_error("A linear movement needs a duration.");
        duration = std::trunc(duration / frameDuration_ + TIME_TOLERANCE) * frameDuration_;
        distance = velocity_ * duration;
    }
    distance_ = distance;
    duration_ = duration;
}

void VelocityProperty::begin(double scaleDistance, double scaleDuration)
{
    stop();
    wholeDistance_ = distance_ * scaleDistance;
    wholeDuration_ = duration_ * scaleDuration;
    // The formula for `linear` below needs at least one step, so a shorter movement gets another ease.
    wholeEase_ = wholeDuration_ < frameDuration_ - TIME_TOLERANCE ? tween::quadOut : ease_;
    if (wholeEase_ == tween::linear)
        wholeDistance_ *= 1 - frameDuration_ / wholeDuration_; // the distance of one step is left out
    isMoving_ = true;
}

void VelocityProperty::start(double delay, double scaleDistance, double scaleDuration)
{
    begin(scaleDistance, scaleDuration);
    time_ = -delay;
    // The movement must begin with the next step. If a tween calls this, the owner will still be updated in the present
    // step, so the movement has to wait for one update.
    if (tween::root().isAdvancing())
        time_ -= frameDuration_;
}

tween::Tween VelocityProperty::getTween(double delay, std::function<void()> onComplete, double scaleDistance, double scaleDuration)
{
    begin(scaleDistance, scaleDuration);
    time_ = -delay;
    timelineLife_ = std::make_shared<char>();
    const std::weak_ptr<const void> life = timelineLife_;
    tween::Number time = tween::setter([this](double time) { moveTo(time); });
    time.life = life;
    return {
        .duration = wholeDuration_,
        .changes = { { std::move(time), wholeDuration_ } },
        .ease = tween::linear,
        .delay = delay,
        .onComplete =
            [life, onComplete = std::move(onComplete)] {
                if (onComplete && !life.expired())
                    onComplete();
            },
    };
}

void VelocityProperty::startLinearMovement()
{
    if (ease_ != tween::linear)
        throw std::logic_error("Only a linear movement has a distance per frame.");
    start(0, 0);
}

void VelocityProperty::end()
{
    isMoving_ = isFinishing_ = false;
    timelineLife_.reset();
    restoreValue();
}

void VelocityProperty::stop()
{
    end();
    delta_ = push_ = 0;
}

double VelocityProperty::remainDuration() const
{
    return isMoving_ ? std::min(wholeDuration_ - time_, wholeDuration_) : 0;
}

void VelocityProperty::moveTo(double time)
{
    time_ = time;
    if (time < TIME_TOLERANCE)
        return;
    const bool isLast = time > wholeDuration_ - TIME_TOLERANCE;
    if (!isLast || wholeEase_ == tween::linear)
        setValue(wholeDistance_ * wholeEase_(time / wholeDuration_));
    isFinishing_ |= isLast;
}

double VelocityProperty::nextDelta() const
{
    const double time = time_ + frameDuration_;
    if (!isMoving_ || time < TIME_TOLERANCE || (time > wholeDuration_ - TIME_TOLERANCE && wholeEase_ != tween::linear))
        return push_;
    return push_ + std::clamp(wholeDistance_ * wholeEase_(time / wholeDuration_) - value(), smallestDelta_, greatestDelta_);
}

bool VelocityProperty::update()
{
    if (isMoving_ && !timelineLife_)
        moveTo(time_ + frameDuration_);
    delta_ = std::exchange(push_, 0);
    if (hasChanged()) {
        delta_ += std::clamp(value() - oldValue(), smallestDelta_, greatestDelta_);
        if (!NumericProperty::update())
            return false;
    }
    if (isFinishing_ && time_ >= TIME_TOLERANCE)
        end();
    return true;
}

void VelocityProperty::reset(Reset type)
{
    NumericProperty::reset(type);
    stop();
}

void VelocityProperty::dispose()
{
    NumericProperty::dispose();
    reset();
}

} // namespace values
