#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace save {

// The encoding of texts that the leaderboard stores and sends: the rotation is added to each byte, then the bytes are written
// as Base64. It does not keep them secret.

void encodeByteArray(std::string& bytes, std::int32_t rotation);
void decodeByteArray(std::string& bytes, std::int32_t rotation);

std::string encodeStringToBase64(std::string text, std::int32_t rotation);
/// The decoded text; none if `text` is not valid Base64.
std::optional<std::string> decodeBase64ToString(std::string_view text, std::int32_t rotation);

} // namespace save
