#include "motion/effect_juggler.h"

#include <stdexcept>

namespace motion {

using display::Property;

EffectJuggler::EffectJuggler(double duration, std::vector<Values> queueValues, tween::Ease ease)
    : duration_(duration)
    , queueValues_(std::move(queueValues))
    , ease_(ease)
{
}

EffectJuggler::EffectJuggler(display::Node& target, double duration, std::vector<Values> queueValues, tween::Ease ease)
    : EffectJuggler(duration, std::move(queueValues), ease)
{
    target_ = &target;
    tween::mainJuggler().add(*this);
}

std::vector<EffectJuggler::Values> EffectJuggler::PROPERTIES_SWING()
{
    std::vector<Values> sets;
    for (const double angle : { 0.0, 0.0, 0.0, 0.0, 0.0, 0.0, 0.0, 0.0, -0.35, 0.35, -0.15, 0.15, -0.1, 0.1, 0.0 })
        sets.push_back({ { Property::rotation, angle } });
    return sets;
}

std::vector<EffectJuggler::Values> EffectJuggler::PROPERTIES_SHAKE()
{
    return {
        { { Property::pivotX, -4 }, { Property::pivotY, -2 } },
        { { Property::pivotX, 1.5 }, { Property::pivotY, 0 } },
        { { Property::pivotX, -1.5 }, { Property::pivotY, 4 } },
        { { Property::pivotX, 2 }, { Property::pivotY, -2 }, { Property::rotation, 0.05 } },
        { { Property::pivotX, -2 }, { Property::pivotY, 0 } },
        { { Property::pivotX, 1 }, { Property::rotation, 0 } },
    };
}

std::vector<EffectJuggler::Values> EffectJuggler::PROPERTIES_FLASH()
{
    return { { { Property::alpha, 1 } }, { { Property::alpha, 0 } } };
}

double EffectJuggler::totalDuration() const
{
    if (loop_ < 0)
        throw std::logic_error("Animation duration is infinity.");
    return loop_ * duration_ * static_cast<double>(queueValues_.size() - (isFirstValueDefault_ ? 1 : 0));
}

void EffectJuggler::purge()
{
    isRunning_ = false;
    if (target_ && onPurgeFunc)
        onPurgeFunc(*target_);
}

void EffectJuggler::setTarget(display::Node* value)
{
    if (target_ == value)
        return;
    purge();
    target_ = value;
}

void EffectJuggler::advanceTime(double seconds)
{
    if (!target_ || !target_->stage())
        return;
    time_ += seconds;
    if (!isRunning_ && !startLoop())
        return;
    while (isRunning_ && time_ >= duration_) {
        showProgress(1);
        time_ -= duration_;
        if (set_ + 1 < queueValues_.size())
            startSet(set_ + 1);
        else if (loop_ == 0 || !startLoop())
            isRunning_ = false;
    }
    if (isRunning_)
        return showProgress(time_ / duration_);
    if (loop_ == 0 && std::exchange(hasStarted_, false) && onCompleteFunc)
        onCompleteFunc();
}

bool EffectJuggler::startLoop()
{
    const std::size_t first = isFirstValueDefault_ ? 1 : 0;
    if (loop_ == 0 || queueValues_.size() <= first || duration_ <= 0 || (isValidFunc && !isValidFunc()))
        return false;
    if (loop_ > 0)
        --loop_;
    if (!isRunning_)
        time_ = 0;
    isRunning_ = true;
    if (!std::exchange(hasStarted_, true) && onStartFunc)
        onStartFunc();
    if (onStartLoopFunc)
        onStartLoopFunc();
    if (isFirstValueDefault_) {
        for (const auto& [property, value] : queueValues_.front())
            target_->setProperty(property, value);
    }
    startSet(first);
    return true;
}

void EffectJuggler::startSet(std::size_t set)
{
    set_ = set;
    start_.clear();
    for (const auto& [property, value] : queueValues_[set]) {
        const auto before = target_->property(property);
        start_[property] = before ? std::get<double>(*before) : value;
    }
}

void EffectJuggler::showProgress(double progress)
{
    for (const auto& [property, value] : queueValues_[set_])
        target_->setProperty(property, start_[property] + (value - start_[property]) * ease_(progress));
}

} // namespace motion
