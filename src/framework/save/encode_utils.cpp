#include "save/encode_utils.h"

#include "base/encoding.h"

namespace save {

namespace {

    std::string rotated(std::string bytes, int rotation)
    {
        for (char& byte : bytes)
            byte = static_cast<char>(static_cast<unsigned char>(byte) + static_cast<unsigned>(rotation));
        return bytes;
    }

} // namespace

std::string encodeStringToBase64(std::string_view text, int rotation)
{
    return base::encodeBase64(rotated(std::string(text), rotation));
}

std::optional<std::string> decodeBase64ToString(std::string_view text, int rotation)
{
    auto bytes = base::decodeBase64(text);
    if (bytes)
        *bytes = rotated(std::move(*bytes), -rotation);
    return bytes;
}

} // namespace save
