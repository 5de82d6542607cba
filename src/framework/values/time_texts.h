#pragma once

#include "values/numeric_property.h"

namespace values {

/// The number of full hundredths of a second. Texts with hundredths, best times and leaderboards all round down like this.
std::int64_t wholeHundredths(double seconds);

/// Writes a time as whole seconds and hundredths: 9.05 s are "09:05", and 125.34 s are "125:34".
std::string timeText(double seconds);

// These make functions for `setToStringFunc`. The property holds seconds and must outlive the function.
using ToStringFunc = std::function<std::string()>;

// These show the time in whole units, rounded up. `second` is the length of a unit in seconds.
ToStringFunc buildConvertTimeToStringFunc(const NumericProperty& property, double second = 1);
ToStringFunc buildToStringInSecondsFunc(const NumericProperty& property, double second = 1);
ToStringFunc buildToStringInMinutesFunc(const NumericProperty& property);
ToStringFunc buildToStringInHoursFunc(const NumericProperty& property);

/// How the fields of a clock text are written.
struct ClockStyle {
    /// Fills up short fields, as in "09:05". If it is empty, they stay short, and milliseconds are written instead of
    /// hundredths.
    std::string autoFill = "0";
    std::string separatedBy = ":";
};

// In the names, H stands for hours, M for minutes, S for seconds, and an M after the S for parts of a second. A text that
// begins with minutes shows an hour and a half as 90 minutes. Whole days are dropped.
ToStringFunc buildToStringInHMSFunc(const NumericProperty& property, ClockStyle style = {}); ///< seconds are rounded up
ToStringFunc buildToStringInHMSMFunc(const NumericProperty& property, ClockStyle style = {}); ///< with milliseconds
ToStringFunc buildToStringInMSMFunc(const NumericProperty& property, ClockStyle style = {}); ///< with hundredths
ToStringFunc buildToStringInSMFunc(const NumericProperty& property, ClockStyle style = {}); ///< with hundredths
ToStringFunc buildToStringInMSFunc(const NumericProperty& property, ClockStyle style = {});
/// Leaves out the full minutes: 125.34 s are "05:34". If `digitOfMilliseconds` is 1, they are "05:3"; if it is 0, they are
/// "05:".
ToStringFunc buildToStringInSecFunc(const NumericProperty& property, ClockStyle style = {}, int digitOfMilliseconds = 4);

enum class FillAt {
    left,
    right
};
enum class TooLong {
    stays,
    isCut
};
/// Fills up a text that is shorter than `length`. The text "0" is treated as empty, so that filling it with "-" to a length
/// of 2 gives "--". A text that is too long stays or is cut.
std::string fillString(std::string string, std::size_t length, TooLong tooLong, const std::string& fillWith, FillAt position = FillAt::left);

} // namespace values
