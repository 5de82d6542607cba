#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace base {

/// Base64 text of the standard alphabet, with padding.
std::string encodeBase64(std::string_view bytes);
/// Decodes Base64 text (standard alphabet, white space ignored) up to the first "=". Returns none if a character before
/// that does not belong to Base64.
std::optional<std::string> decodeBase64(std::string_view text);

/// Unpacks a zlib stream; none when it is damaged or cut short.
std::optional<std::string> inflated(std::string_view packed);

} // namespace base
