#include "values/counter_property.h"

#include "values/time_texts.h"

#include <cmath>

namespace values {

namespace {

    double total(std::uint32_t hours, std::uint32_t minutes, std::uint32_t seconds)
    {
        return hours * 3600.0 + minutes * 60.0 + seconds;
    }

} // namespace

CounterProperty::CounterProperty(const cycle::Timer& timer, const Setting& setting)
    : NumericProperty(total(setting.hours, setting.minutes, setting.seconds))
    , timer_(timer)
    , ratio_(setting.ratio)
    , stepSize_(std::abs(setting.stepSize))
    , isCountDown_(setting.stepSize < 0)
    , isStarted_(setting.autoStart)
{
    setSubvalues(0, value(), value());
    setToStringFunc(buildToStringInSecondsFunc(*this));
}

void CounterProperty::restart()
{
    start();
    reset();
}

void CounterProperty::setCounter(std::uint32_t hours, std::uint32_t minutes, std::uint32_t seconds)
{
    setValue(total(hours, minutes, seconds));
}

void CounterProperty::setDefaultCounter(std::uint32_t hours, std::uint32_t minutes, std::uint32_t seconds)
{
    setDefaultValue(total(hours, minutes, seconds));
}

void CounterProperty::reset(Reset type)
{
    NumericProperty::reset(type);
    cumulatedStepSize_ = 0;
}

bool CounterProperty::isAtEnd() const
{
    return isCountDown_ ? value() <= cycle::TIME_TOLERANCE : value() >= maximum() - cycle::TIME_TOLERANCE;
}

void CounterProperty::updateValues()
{
    if (!isStarted_)
        return;
    const double seconds = timer_.frameDuration() * ratio_;
    setValue(isCountDown_ ? value() - seconds : value() + seconds);
    const Work work(work_);
    countStep(seconds);
    if (work.isInterrupted() || !isAtEnd())
        return;
    setValue(isCountDown_ ? 0 : maximum());
    pause();
    if (const auto completed = onCountDownCompletedFunc)
        completed();
}

void CounterProperty::countStep(double seconds)
{
    if (!onStepCompletedFunc)
        return;
    cumulatedStepSize_ += seconds;
    if (cumulatedStepSize_ < stepSize_ - cycle::TIME_TOLERANCE)
        return;
    cumulatedStepSize_ = std::fmod(cumulatedStepSize_ + cycle::TIME_TOLERANCE, stepSize_) - cycle::TIME_TOLERANCE;
    const auto completed = onStepCompletedFunc; // the function may replace itself
    completed();
}

} // namespace values
