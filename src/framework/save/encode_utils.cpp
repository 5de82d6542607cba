#include "save/encode_utils.h"

#include "base/encoding.h"

namespace save {

void encodeByteArray(std::string& bytes, std::int32_t rotation)
{
    for (char& byte : bytes)
        byte = static_cast<char>(static_cast<unsigned char>(byte) + static_cast<std::uint32_t>(rotation));
}

void decodeByteArray(std::string& bytes, std::int32_t rotation)
{
    for (char& byte : bytes)
        byte = static_cast<char>(static_cast<unsigned char>(byte) - static_cast<std::uint32_t>(rotation));
}

std::string encodeStringToBase64(std::string text, std::int32_t rotation)
{
    encodeByteArray(text, rotation);
    return base::encodeBase64(text);
}

std::optional<std::string> decodeBase64ToString(std::string_view text, std::int32_t rotation)
{
    auto bytes = base::decodeBase64(text);
    if (bytes)
        decodeByteArray(*bytes, rotation);
    return bytes;
}

} // namespace save
