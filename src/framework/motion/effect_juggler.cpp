#include "motion/effect_juggler.h"

namespace motion {

EffectJuggler::EffectJuggler(double duration, std::vector<Values> queueValues, tween::Ease ease)
    : duration_(duration)
    , queueValues_(std::move(queueValues))
    , ease_(ease)
{
}

void EffectJuggler::setTarget(display::Node* value)
{
    if (target_ == value)
        return;
    isRunning_ = false;
    if (target_ && onPurgeFunc)
        onPurgeFunc(*target_);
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
    if (loop_ == 0 && onCompleteFunc)
        std::exchange(onCompleteFunc, nullptr)();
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
