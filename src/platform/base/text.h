#pragma once

#include <string>
#include <string_view>

namespace base {

/// The text as it may stand in an address (RFC 3986 over UTF-8): letters, digits and "-_.~" stay, a blank becomes %20.
/// Every line break becomes %0A, whether it is "\n", "\r" or "\r\n".
std::string urlEncode(std::string_view text);
/// Undoes `urlEncode`; a percent sign without two hexadecimal digits stays.
std::string urlDecode(std::string_view text);

/// The text in small letters; only Latin, Greek (without accents) and Cyrillic capitals change.
std::string lowerCase(std::string_view text);
/// The upper-case text; only a to z change.
std::string upperCase(std::string text);

/// The characters of a UTF-8 text; each broken byte becomes U+FFFD.
std::u32string charactersOf(std::string_view text);
/// The UTF-8 text of these characters.
std::string utf8Of(std::u32string_view characters);

/// The capital of a small letter of Latin-1, Greek (without accents) or Cyrillic; other characters stay.
char32_t capital(char32_t character);

/// The text, or `otherwise` if it is empty.
inline std::string textOr(std::string_view text, std::string_view otherwise)
{
    return std::string(text.empty() ? otherwise : text);
}

/// A new random name of 36 characters, as in "0F8FAD5B-D9CB-469F-A165-70867728950E".
std::string newUniqueID();

} // namespace base
