#pragma once

#include "values/numeric_property.h"

namespace values {

/// The finished hundredths of a second. Labels, best times and leaderboards all cut a time like this.
std::int64_t wholeHundredths(double seconds);

/// Whole seconds and hundredths, as in "09:05" and "125:34".
std::string timeText(double seconds);

// Texts for `setToStringFunc` of a property that holds seconds. It must outlive them.
using ToStringFunc = std::function<std::string()>;

// Begun seconds (or units of so many), minutes, hours.
ToStringFunc buildConvertTimeToStringFunc(const NumericProperty& property, double second = 1);
ToStringFunc buildToStringInSecondsFunc(const NumericProperty& property, double second = 1);
ToStringFunc buildToStringInMinutesFunc(const NumericProperty& property);
ToStringFunc buildToStringInHoursFunc(const NumericProperty& property);

/// How the fields of a clock text are written.
struct ClockStyle {
    std::string autoFill = "0"; ///< before short fields; empty: the bare numbers, with milliseconds for hundredths
    std::string separatedBy = ":";
};

// H hours, M minutes, S seconds; the first field also holds what lies above it. Whole days are dropped.
ToStringFunc buildToStringInHMSFunc(const NumericProperty& property, ClockStyle style = {}); ///< begun seconds
ToStringFunc buildToStringInHMSMFunc(const NumericProperty& property, ClockStyle style = {}); ///< with milliseconds
ToStringFunc buildToStringInMSMFunc(const NumericProperty& property, ClockStyle style = {}); ///< with hundredths
ToStringFunc buildToStringInSMFunc(const NumericProperty& property, ClockStyle style = {}); ///< with hundredths
ToStringFunc buildToStringInMSFunc(const NumericProperty& property, ClockStyle style = {});
/// The seconds of the minute, and so many digits of what is left.
ToStringFunc buildToStringInSecFunc(const NumericProperty& property, ClockStyle style = {}, int digitOfMilliseconds = 4);

enum class FillAt {
    left,
    right
};
enum class TooLong {
    stays,
    isCut
};
/// Brings a field to its width. "0" counts as empty.
std::string fillString(std::string string, std::size_t length, TooLong tooLong, const std::string& fillWith, FillAt position = FillAt::left);

} // namespace values
