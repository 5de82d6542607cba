/*
 * Converts between bytes and Base64 text, and unpacks zlib data. Both decoders return none for bad
 * input instead of a partial result.
 */
#include "base/encoding.h"

#include <zlib.h>

#include <cstdint>

namespace base {

namespace {

    constexpr std::string_view LETTERS = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

} // namespace

std::string encodeBase64(std::string_view bytes)
{
    std::string text;
    for (std::size_t i = 0; i < bytes.size(); i += 3) {
        // Past the end of the input this gives 0, so the last group is always a full 24 bits.
        const auto byte = [&](std::size_t at) { return at < bytes.size() ? std::uint32_t(static_cast<unsigned char>(bytes[at])) : 0; };
        const std::uint32_t bits = byte(i) << 16 | byte(i + 1) << 8 | byte(i + 2);
        text += { LETTERS[bits >> 18], LETTERS[bits >> 12 & 63], LETTERS[bits >> 6 & 63], LETTERS[bits & 63] };
    }
    // One left-over byte needs two "=", two need one: "M" first becomes "TQAA", then "TQ==".
    if (const std::size_t rest = bytes.size() % 3; rest > 0)
        text.replace(text.size() - (3 - rest), 3 - rest, 3 - rest, '=');
    return text;
}

std::optional<std::string> decodeBase64(std::string_view text)
{
    std::string bytes;
    std::uint32_t bits = 0;
    int count = 0;
    for (const char letter : text) {
        if (letter == ' ' || letter == '\n' || letter == '\r' || letter == '\t')
            continue;
        if (letter == '=')
            break;
        const std::size_t value = LETTERS.find(letter);
        if (value == std::string_view::npos)
            return std::nullopt;
        bits = bits << 6 | std::uint32_t(value);
        count += 6;
        // `count` is the number of bits not yet written. "TQ" brings 19 and 16, so 12 bits: the
        // upper 8 give 77, which is "M", and the last 4 are dropped. Older bits above them vanish
        // in the cast to char.
        if (count >= 8) {
            count -= 8;
            bytes += char(bits >> count);
        }
    }
    return bytes;
}

std::optional<std::string> inflated(std::string_view packed)
{
    z_stream stream {};
    if (inflateInit(&stream) != Z_OK)
        return std::nullopt;
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(packed.data()));
    stream.avail_in = uInt(packed.size());

    std::string bytes;
    char block[16384];
    int state = Z_OK;
    // Z_OK means that there may be more to unpack. Input that is cut short ends the loop with
    // Z_BUF_ERROR, so only Z_STREAM_END proves a complete stream.
    while (state == Z_OK) {
        stream.next_out = reinterpret_cast<Bytef*>(block);
        stream.avail_out = sizeof block;
        state = inflate(&stream, Z_NO_FLUSH);
        bytes.append(block, sizeof block - stream.avail_out);
    }
    inflateEnd(&stream);
    if (state != Z_STREAM_END)
        return std::nullopt;
    return bytes;
}

} // namespace base
