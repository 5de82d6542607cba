#include "machine/ogg_decoder.h"

#include <algorithm>
#include <cstdio>
#include <vorbis/vorbisfile.h>

namespace machine {

OggDecoder::OggDecoder(const std::string& bytes)
    : bytes_(bytes)
    , file_(std::make_unique<OggVorbis_File>())
{
    const ov_callbacks callbacks {
        .read_func = [](void* target, std::size_t size, std::size_t count, void* self) -> std::size_t {
            auto& [bytes, place, file] = *static_cast<OggDecoder*>(self);
            const std::size_t numRead = bytes.copy(static_cast<char*>(target), size * count, place);
            place += numRead;
            return numRead / size;
        },
        .seek_func = [](void* self, ogg_int64_t offset, int from) {
            auto& [bytes, place, file] = *static_cast<OggDecoder*>(self);
            const ogg_int64_t begin = from == SEEK_SET ? 0 : static_cast<ogg_int64_t>(from == SEEK_CUR ? place : bytes.size());
            if (begin + offset < 0 || begin + offset > static_cast<ogg_int64_t>(bytes.size()))
                return -1;
            place = static_cast<std::size_t>(begin + offset);
            return 0; },
        .close_func = nullptr,
        .tell_func = [](void* self) { return static_cast<long>(static_cast<OggDecoder*>(self)->place_); },
    };
    if (ov_open_callbacks(this, file_.get(), nullptr, 0, callbacks) != 0)
        file_.reset();
}

std::unique_ptr<OggDecoder> OggDecoder::open(const std::string& bytes)
{
    std::unique_ptr<OggDecoder> decoder(new OggDecoder(bytes));
    return decoder->file_ ? std::move(decoder) : nullptr;
}

OggDecoder::~OggDecoder()
{
    if (file_)
        ov_clear(file_.get());
}

int OggDecoder::rate() const
{
    return static_cast<int>(ov_info(file_.get(), -1)->rate);
}

int OggDecoder::channels() const
{
    return ov_info(file_.get(), -1)->channels;
}

std::int64_t OggDecoder::length() const
{
    return std::max<std::int64_t>(ov_pcm_total(file_.get(), -1), 0);
}

void OggDecoder::seek(std::int64_t position)
{
    ov_pcm_seek(file_.get(), position);
}

int OggDecoder::read(int numFrames, const float*& left, const float*& right)
{
    float** channels = nullptr;
    long count = OV_HOLE;
    for (int tries = 0; count == OV_HOLE && tries < 100; ++tries) // a damaged part is skipped
        count = ov_read_float(file_.get(), &channels, numFrames, nullptr);
    if (count <= 0)
        return 0;
    left = channels[0];
    right = channels[this->channels() - 1];
    return static_cast<int>(count);
}

} // namespace machine
