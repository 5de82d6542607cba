#include "motion/effect_juggler.h"

#include "base/log.h"
#include "display/node_number.h"

#include <stdexcept>

namespace motion {

using display::Property;

EffectJuggler::EffectJuggler(double duration, tween::Ease transitions)
    : duration_(duration)
    , transitions_(transitions)
{
}

EffectJuggler::EffectJuggler(display::Node& target, double duration, tween::Ease transitions)
    : EffectJuggler(duration, transitions)
{
    target_ = &target;
    autoAddToJuggler_ = true;
    tween::mainJuggler().add(*this);
}

void EffectJuggler::purge()
{
    tweens_.clear();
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
    if (autoAddToJuggler_)
        throw std::logic_error("Juggler should not turn on auto add when changing target.");
}

void EffectJuggler::advanceTime(double seconds)
{
    if (!target_ || !target_->stage())
        return;
    const Work work(work_);
    Juggler::advanceTime(seconds);
    if (work.isInterrupted())
        return;
    time_ += seconds * timeScale;
    const bool haveAllStarted = isCompleted(); // whether the last loop started in an earlier frame
    while (!work.isInterrupted() && !tweens_.isActive() && startLoop(work)) {
        if (tweens_.duration() <= 0)
            time_ = 0; // a loop without movement lasts a frame
        if (time_ <= 0)
            return;
        tweens_.advanceTime(time_); // the part of this frame that is left after the previous loop
    }
    if (work.isInterrupted() || !haveAllStarted || !std::exchange(hasStarted_, false))
        return;
    if (const auto complete = onCompleteFunc)
        complete();
}

/// Starts the next loop at the time at which the previous one ended. Returns false if no loop starts, or if a function
/// that is called here destroys this juggler.
bool EffectJuggler::startLoop(const Work& work)
{
    time_ = isRunning_ ? time_ - tweens_.duration() : 0;
    tweens_.clear();
    const bool isRunning = !isCompleted() && (!isValidFunc || isValidFunc());
    if (work.isInterrupted())
        return false;
    isRunning_ = isRunning;
    if (!isRunning_)
        return false;
    if (loop_ > 0)
        --loop_;
    if (!std::exchange(hasStarted_, true) && onStartFunc)
        onStartFunc();
    if (!work.isInterrupted() && onStartLoopFunc)
        onStartLoopFunc();
    if (work.isInterrupted())
        return false;
    if (target_)
        createTweens();
    if (isDebug)
        base::log("Effect with id " + std::to_string(uid_) + " is on.");
    return true;
}

void EffectJuggler::applyProperties(const PropertySet& properties)
{
    for (const auto& [property, value] : properties.values)
        display::number(*target_, property).set(value);
}

void EffectJuggler::tweenPropertyWith(const PropertySet& properties)
{
    tween::Tween movement { .duration = duration_, .ease = transitions_, .onComplete = properties.onComplete };
    for (const auto& [property, value] : properties.values)
        movement.changes.push_back({ display::number(*target_, property), value });
    if (properties.delay > 0 || properties.onStart)
        tweens_.appendCall(properties.delay, properties.onStart);
    tweens_.append(std::move(movement));
}

QueuePropertyJuggler::QueuePropertyJuggler(double duration, std::vector<PropertySet> queueValues, tween::Ease transitions)
    : EffectJuggler(duration, transitions)
    , queueValues(std::move(queueValues))
{
}

QueuePropertyJuggler::QueuePropertyJuggler(
    display::Node& target, double duration, std::vector<PropertySet> queueValues, tween::Ease transitions)
    : EffectJuggler(target, duration, transitions)
    , queueValues(std::move(queueValues))
{
}

std::vector<EffectJuggler::PropertySet> QueuePropertyJuggler::PROPERTIES_SWING()
{
    std::vector<PropertySet> sets;
    for (const double angle : { 0.0, 0.0, 0.0, 0.0, 0.0, 0.0, 0.0, 0.0, -0.35, 0.35, -0.15, 0.15, -0.1, 0.1, 0.0 })
        sets.push_back({ { Property::rotation, angle } });
    return sets;
}

std::vector<EffectJuggler::PropertySet> QueuePropertyJuggler::PROPERTIES_SHAKE()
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

std::vector<EffectJuggler::PropertySet> QueuePropertyJuggler::PROPERTIES_FLASH()
{
    return { { { Property::alpha, 1 } }, { { Property::alpha, 0 } } };
}

double QueuePropertyJuggler::totalDuration() const
{
    if (loop() < 0)
        throw std::logic_error("Animation duration is infinity.");
    const std::size_t atOnce = isFirstValueDefault_ && !queueValues.empty() ? 1 : 0;
    return loop() * duration() * static_cast<double>(queueValues.size() - atOnce);
}

void QueuePropertyJuggler::createTweens()
{
    for (std::size_t i = 0; i < queueValues.size(); ++i) {
        if (i == 0 && isFirstValueDefault_)
            applyProperties(queueValues[i]);
        else
            tweenPropertyWith(queueValues[i]);
    }
}

} // namespace motion
