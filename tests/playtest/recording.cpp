/*
 * Streams the mixer's samples straight into a file and puts a WAV header before them. The length
 * is unknown until the end, so the constructor writes a header for zero bytes, and the destructor
 * goes back and overwrites it.
 */
#include "recording.h"

#include "machine/sound.h"

#include <array>
#include <cstring>

namespace playtest {

namespace {

    // Packs four letters into one number, so that they fit into the array of the header.
    std::uint32_t mark(const char* text)
    {
        std::uint32_t value;
        std::memcpy(&value, text, sizeof value);
        return value;
    }

} // namespace

Recording::Recording(const std::filesystem::path& path)
    : file_(path, std::ios::binary)
{
    if (!file_)
        throw std::runtime_error("cannot write " + path.string());
    writeHeader(0);
    machine::mixer().heard = [this](const std::vector<float>& samples) {
        file_.write(reinterpret_cast<const char*>(samples.data()), static_cast<std::streamsize>(samples.size() * sizeof(float)));
    };
}

Recording::~Recording()
{
    // Unhooks first, because the callback holds this object and its file.
    machine::mixer().heard = {};
    const auto size = static_cast<std::uint32_t>(file_.tellp());
    file_.seekp(0);
    // The header has 11 fields of 4 bytes, so 44 bytes are not samples.
    writeHeader(size - 44);
}

void Recording::writeHeader(std::uint32_t numBytes)
{
    constexpr std::uint32_t RATE = 44100, FLOATS = 3, CHANNELS = 2, FRAME = CHANNELS * sizeof(float);
    // Some numbers hold two 16-bit fields, the first in the low half: 3 | 2 << 16.
    const std::array header { mark("RIFF"), 36 + numBytes, mark("WAVE"), mark("fmt "), 16u, FLOATS | CHANNELS << 16, RATE, RATE * FRAME,
        FRAME | 32 << 16, mark("data"), numBytes };
    file_.write(reinterpret_cast<const char*>(header.data()), sizeof header);
}

} // namespace playtest
