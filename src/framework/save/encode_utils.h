#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace save {

// The form in which the leaderboard stores and sends texts: each byte moved on by the rotation, then Base64. It keeps
// nothing secret.

std::string encodeStringToBase64(std::string_view text, int rotation);
/// None when it is no Base64 text.
std::optional<std::string> decodeBase64ToString(std::string_view text, int rotation);

} // namespace save
