#pragma once

#include <cstdint>
#include <memory>
#include <string>

struct OggVorbis_File;

namespace machine {

/// Unpacks an Ogg Vorbis sound bit by bit.
class OggDecoder {
public:
    /// None when these bytes are no such sound. They must outlive the decoder.
    static std::unique_ptr<OggDecoder> open(const std::string& bytes);
    ~OggDecoder();

    int rate() const;
    int channels() const;
    /// In frames, as the rest.
    std::int64_t length() const;

    void seek(std::int64_t position);
    /// The next frames, at most so many; 0 at the end. `left` and `right` hold them until the next call.
    int read(int numFrames, const float*& left, const float*& right);

private:
    explicit OggDecoder(const std::string& bytes);

    const std::string& bytes_;
    std::size_t place_ = 0;
    std::unique_ptr<OggVorbis_File> file_; // none: the bytes cannot be read
};

} // namespace machine
