#pragma once

#include <cstdint>
#include <memory>
#include <string>

struct OggVorbis_File;

namespace machine {

/// Decodes an Ogg Vorbis sound piece by piece.
class OggDecoder {
public:
    /// Makes a decoder for these bytes, which must outlive it. Returns null if they are not an Ogg Vorbis sound.
    static std::unique_ptr<OggDecoder> open(const std::string& bytes);
    ~OggDecoder();

    int rate() const;
    int channels() const;
    /// The length in frames. A frame is one sample of each channel.
    std::int64_t length() const;

    void seek(std::int64_t position);
    /// Reads at most `numFrames` frames and returns how many it has read; 0 at the end. `left` and `right` then point to the
    /// samples, which stay valid until the next call.
    int read(int numFrames, const float*& left, const float*& right);

private:
    explicit OggDecoder(const std::string& bytes);

    const std::string& bytes_;
    std::size_t place_ = 0;
    std::unique_ptr<OggVorbis_File> file_; // null if the bytes cannot be decoded
};

} // namespace machine
