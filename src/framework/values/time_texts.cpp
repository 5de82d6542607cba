#include "values/time_texts.h"

#include <algorithm>
#include <cmath>

namespace values {

namespace {

    constexpr std::int64_t DAY = 24 * 3600; // seconds

    std::int64_t wholeMilliseconds(double seconds)
    {
        return static_cast<std::int64_t>(std::floor(seconds * 1000 + 1e-5)); // a double stores 2.01 as a little less
    }

    /// A time of day in whole milliseconds, seconds, minutes and hours.
    struct Clock {
        explicit Clock(double seconds)
            : time(wholeMilliseconds(seconds) % (DAY * 1000))
        {
        }
        std::int64_t seconds() const { return time / 1000; }
        std::int64_t minutes() const { return seconds() / 60; }
        std::int64_t hours() const { return minutes() / 60; }

        std::int64_t time; // milliseconds
    };

    struct Writer {
        const ClockStyle& style;
        std::string text = {};

        Writer& add(std::int64_t number, TooLong tooLong = TooLong::isCut, std::size_t length = 2)
        {
            if (!text.empty())
                text += style.separatedBy;
            const std::string plain = std::to_string(number);
            text += style.autoFill.empty() ? plain : fillString(plain, length, tooLong, style.autoFill);
            return *this;
        }
        /// Writes the first field, which is never cut.
        Writer& begin(std::int64_t number) { return add(number, TooLong::stays); }
        /// Writes the hundredths, or the milliseconds if `autoFill` is empty.
        Writer& addFraction(const Clock& clock) { return add(clock.time % 1000 / (style.autoFill.empty() ? 1 : 10)); }
    };

} // namespace

std::int64_t wholeHundredths(double seconds)
{
    return wholeMilliseconds(seconds) / 10;
}

std::string timeText(double seconds)
{
    const Clock clock(seconds);
    return Writer { ClockStyle {} }.begin(clock.seconds()).addFraction(clock).text;
}

ToStringFunc buildConvertTimeToStringFunc(const NumericProperty& property, double second)
{
    return [&property, second] { return toText(std::ceil(property.value() / second)); };
}

ToStringFunc buildToStringInSecondsFunc(const NumericProperty& property, double second)
{
    return buildConvertTimeToStringFunc(property, second);
}

ToStringFunc buildToStringInMinutesFunc(const NumericProperty& property)
{
    return buildConvertTimeToStringFunc(property, 60);
}

ToStringFunc buildToStringInHoursFunc(const NumericProperty& property)
{
    return buildConvertTimeToStringFunc(property, 3600);
}

ToStringFunc buildToStringInHMSFunc(const NumericProperty& property, ClockStyle style)
{
    return [&property, style = std::move(style)] {
        const Clock clock(std::ceil(property.value()));
        return Writer { style }.begin(clock.hours()).add(clock.minutes() % 60).add(clock.seconds() % 60).text;
    };
}

ToStringFunc buildToStringInHMSMFunc(const NumericProperty& property, ClockStyle style)
{
    return [&property, style = std::move(style)] {
        const Clock clock(property.value());
        return Writer { style }.begin(clock.hours()).add(clock.minutes() % 60).add(clock.seconds() % 60).add(clock.time % 1000, TooLong::isCut, 4).text;
    };
}

ToStringFunc buildToStringInMSMFunc(const NumericProperty& property, ClockStyle style)
{
    return [&property, style = std::move(style)] {
        const Clock clock(property.value());
        return Writer { style }.begin(clock.minutes()).add(clock.seconds() % 60).addFraction(clock).text;
    };
}

ToStringFunc buildToStringInSMFunc(const NumericProperty& property, ClockStyle style)
{
    return [&property, style = std::move(style)] {
        const Clock clock(property.value());
        return Writer { style }.begin(clock.seconds()).addFraction(clock).text;
    };
}

ToStringFunc buildToStringInMSFunc(const NumericProperty& property, ClockStyle style)
{
    return [&property, style = std::move(style)] {
        const Clock clock(property.value());
        return Writer { style }.begin(clock.minutes()).add(clock.seconds() % 60).text;
    };
}

ToStringFunc buildToStringInSecFunc(const NumericProperty& property, ClockStyle style, int digitOfMilliseconds)
{
    return [&property, style = std::move(style), digitOfMilliseconds] {
        const Clock clock(property.value());
        const std::string text = Writer { style }.begin(clock.seconds() % 60).addFraction(clock).text;
        const int numCut = style.autoFill.empty() ? 0 : std::clamp(2 - digitOfMilliseconds, 0, 2);
        return text.substr(0, text.size() - numCut);
    };
}

std::string fillString(std::string string, std::size_t length, TooLong tooLong, const std::string& fillWith, FillAt position)
{
    if (string.size() > length && tooLong == TooLong::isCut)
        string.resize(length);
    if (string.size() >= length)
        return string;
    if (string == "0")
        string.clear();
    std::string fill;
    for (std::size_t i = string.size(); i < length; ++i)
        fill += fillWith;
    return position == FillAt::left ? fill + string : string + fill;
}

} // namespace values
