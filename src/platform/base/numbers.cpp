/*
 * Converts doubles to wrapped 32-bit integers and to and from text, following the number rules of
 * JavaScript in `toUint32` and `numberText`.
 */
#include "base/numbers.h"

#include <charconv>
#include <cmath>
#include <cstdlib>
#include <limits>
#include <string_view>

namespace base {

std::uint32_t toUint32(double value)
{
    constexpr double range = 4294967296.0;
    // `fmod` is exact and keeps the sign, so -1 stays -1 here and becomes 4294967295 below.
    const double rest = std::fmod(wholePart(value), range);
    return static_cast<std::uint32_t>(rest < 0 ? rest + range : rest);
}

double wholePart(double value)
{
    return std::isfinite(value) ? std::trunc(value) : 0;
}

double numberOf(const std::string& text)
{
    char* end = nullptr;
    const double number = std::strtod(text.c_str(), &end);
    // `end` must have reached the end of the text: "12px" gives NaN. Empty text needs its own
    // test, as `strtod` would give 0.
    return text.empty() || *end ? std::numeric_limits<double>::quiet_NaN() : number;
}

std::string numberText(double value)
{
    if (std::isnan(value))
        return "NaN";
    if (std::isinf(value))
        return value > 0 ? "Infinity" : "-Infinity";
    // Catches -0 too, which is written without its sign.
    if (value == 0)
        return "0";

    // The shortest digits, as in "1.25e-07", then laid out with or without an exponent.
    char buffer[64] = {};
    const auto end = std::to_chars(buffer, buffer + sizeof buffer, std::abs(value), std::chars_format::scientific).ptr;
    const std::string_view text(buffer, end);
    const std::size_t e = text.find('e');
    const int exponent = std::atoi(text.data() + e + 1);
    std::string digits(1, text[0]);
    // Skips the point: "1.25e-07" gives the digits "125" and the exponent -7.
    if (e > 1)
        digits += text.substr(2, e - 2);
    const int count = static_cast<int>(digits.size());

    std::string result = value < 0 ? "-" : "";
    // 1.25e-07 is written as "1.25e-7"; `to_string` adds the minus sign but no plus.
    if (exponent >= 21 || exponent < -6) {
        result += digits[0];
        if (count > 1)
            result += "." + digits.substr(1);
        return result + (exponent > 0 ? "e+" : "e") + std::to_string(exponent);
    }
    // 0.0025 has the digits "25" and the exponent -3, so two zeros follow the point.
    if (exponent < 0)
        return result + "0." + std::string(-exponent - 1, '0') + digits;
    // 1200 has the digits "12" and the exponent 3, so two zeros are added.
    if (count <= exponent + 1)
        return result + digits + std::string(exponent + 1 - count, '0');
    // 12.5 has the digits "125" and the exponent 1, so the point follows the second digit.
    return result + digits.substr(0, exponent + 1) + "." + digits.substr(exponent + 1);
}

} // namespace base
