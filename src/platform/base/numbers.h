#pragma once

#include <cstdint>
#include <string>

namespace base {

/// Cuts toward zero and wraps modulo 2^32; NaN and infinities become 0.
std::uint32_t toUint32(double value);
inline std::int32_t toInt32(double value)
{
    if (value > -2147483649.0 && value < 2147483648.0)
        return static_cast<std::int32_t>(value);
    return static_cast<std::int32_t>(toUint32(value));
}

/// Cuts toward zero without wrapping; NaN and infinities become 0.
double wholePart(double value);

/// Cuts a number toward zero to whole thousandths, in which movements and overlaps are counted.
inline double cutToThousandths(double value) { return toInt32(value * 1000) * 0.001; }

/// The number as text, with no more significant digits than are needed to read back the same number: "3", "0.25", "1e+21",
/// "NaN", "Infinity".
std::string numberText(double value);

/// The number that the text spells; NaN if it holds anything else.
double numberOf(const std::string& text);

} // namespace base
