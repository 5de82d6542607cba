#include "values/counter_property.h"

#include "cycle/step.h"

#include <cmath>
#include <cstdio>

namespace values {

CounterProperty::CounterProperty(Direction direction, double seconds)
    : NumericProperty(direction == Direction::down ? seconds : 0)
    , direction_(direction)
{
    setSubvalues(0, seconds, seconds);
}

bool CounterProperty::isAtEnd() const
{
    return direction_ == Direction::up ? value() >= maximum() - cycle::TIME_TOLERANCE : value() <= cycle::TIME_TOLERANCE;
}

void CounterProperty::updateValues()
{
    if (!isStarted_)
        return;
    setValue(direction_ == Direction::up ? value() + cycle::STEP_DURATION : value() - cycle::STEP_DURATION);
    if (!isAtEnd())
        return;
    setValue(direction_ == Direction::up ? maximum() : 0);
    pause();
    if (const auto completed = onCompleted)
        completed();
}

std::int64_t wholeHundredths(double seconds)
{
    return static_cast<std::int64_t>(std::floor(seconds * 100 + cycle::TIME_TOLERANCE));
}

std::string timeText(double seconds)
{
    const std::int64_t hundredths = wholeHundredths(seconds);
    char text[32];
    std::snprintf(text, sizeof text, "%02lld:%02lld", static_cast<long long>(hundredths / 100), static_cast<long long>(hundredths % 100));
    return text;
}

} // namespace values
