#pragma once

#include <cstdint>
#include <memory>
#include <string>

struct OggVorbis_File;

namespace machine {

/// Unpacks an Ogg Vorbis sound bit by bit.
class OggDecoder {
public:
    /// Makes a decoder for these bytes, which must outlive it; none if they are no such sound.
    static std::unique_ptr<OggDecoder> open(const std::string& bytes);
    ~OggDecoder();

    int rate() const;
    int channels() const;
    /// The length in frames, like all lengths here.
    std::int64_t length() const;

    void seek(std::int64_t position);
    /// Reads the next frames, at most so many, and answers their number; 0 at the end. `left` and `right` hold them until the
    /// next call.
    int read(int numFrames, const float*& left, const float*& right);

private:
    explicit OggDecoder(const std::string& bytes);

    const std::string& bytes_;
    std::size_t place_ = 0;
    std::unique_ptr<OggVorbis_File> file_; // none: the bytes cannot be read
};

} // namespace machine
