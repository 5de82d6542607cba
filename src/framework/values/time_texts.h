#pragma once

#include "values/numeric_property.h"

namespace values {

/// The number of full hundredths of a second. Labels, best times and leaderboards all cut a time like this.
std::int64_t wholeHundredths(double seconds);

/// Writes a time as whole seconds and hundredths, as in "09:05" and "125:34".
std::string timeText(double seconds);

// These make texts for `setToStringFunc` of a property that holds seconds, which must outlive them.
using ToStringFunc = std::function<std::string()>;

// Shows the seconds (or units of so many), minutes and hours that have begun.
ToStringFunc buildConvertTimeToStringFunc(const NumericProperty& property, double second = 1);
ToStringFunc buildToStringInSecondsFunc(const NumericProperty& property, double second = 1);
ToStringFunc buildToStringInMinutesFunc(const NumericProperty& property);
ToStringFunc buildToStringInHoursFunc(const NumericProperty& property);

/// How the fields of a clock text are written.
struct ClockStyle {
    std::string autoFill = "0"; ///< before short fields; empty: the bare numbers, with milliseconds for hundredths
    std::string separatedBy = ":";
};

// H stands for hours, M for minutes, S for seconds, and an M behind the S for parts of a second. The first field also holds
// what lies above it. Whole days are dropped.
ToStringFunc buildToStringInHMSFunc(const NumericProperty& property, ClockStyle style = {}); ///< begun seconds
ToStringFunc buildToStringInHMSMFunc(const NumericProperty& property, ClockStyle style = {}); ///< with milliseconds
ToStringFunc buildToStringInMSMFunc(const NumericProperty& property, ClockStyle style = {}); ///< with hundredths
ToStringFunc buildToStringInSMFunc(const NumericProperty& property, ClockStyle style = {}); ///< with hundredths
ToStringFunc buildToStringInMSFunc(const NumericProperty& property, ClockStyle style = {});
/// Shows the seconds of the minute, and so many digits of the rest.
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
