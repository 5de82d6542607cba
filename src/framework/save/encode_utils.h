#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace save {

// The form in which the leaderboard stores and sends texts: each byte moved on by the rotation, then Base64. It keeps
// nothing secret.

void encodeByteArray(std::string& bytes, std::int32_t rotation);
void decodeByteArray(std::string& bytes, std::int32_t rotation);

std::string encodeStringToBase64(std::string text, std::int32_t rotation);
/// The text that was encoded; none if this is no Base64 text.
std::optional<std::string> decodeBase64ToString(std::string_view text, std::int32_t rotation);

} // namespace save
