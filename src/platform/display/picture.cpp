/*
 * Turns PNG and JPEG bytes into pictures and back, with pixels as 32-bit numbers that hold alpha
 * in the top byte. Colours inside a picture are premultiplied, while PNG stores them straight, so
 * reading a PNG multiplies by alpha and writing one divides again. JPEG has no alpha and needs
 * neither. Reading goes from the file to its bytes to one of two decoders, chosen by the first
 * bytes; failures come back as errors with a text.
 */
#include "display/picture.h"

#include "base/files.h"

#include <algorithm>
#include <cstdio>
#include <memory>
#include <png.h>
#include <turbojpeg.h>

namespace display {

namespace {

    /// Multiplies the colours by alpha, correctly rounded.
    std::uint32_t premultiplied(std::uint32_t pixel)
    {
        const std::uint32_t alpha = pixel >> 24;
        if (alpha == 255)
            return pixel;
        // Divides two products by 255 at once, one in each 16-bit half. The largest sum in a half
        // is 65025 + 128 + 254 = 65407, so nothing carries into the other half. Colour 200 with
        // alpha 128: 25600 + 128 = 25728, plus 25728 >> 8 = 100 gives 25828, and >> 8 gives 100.
        const auto divided = [](std::uint32_t value) {
            return ((value + 0x800080 + ((value + 0x800080) >> 8 & 0xFF00FF)) >> 8) & 0xFF00FF;
        };
        const std::uint32_t redAndBlue = divided((pixel & 0xFF00FF) * alpha);
        const std::uint32_t green = divided((pixel >> 8 & 0xFF) * alpha);
        return redAndBlue | green << 8 | alpha << 24;
    }

    // Undoes `premultiplied` as far as rounding allows: 100 with alpha 128 becomes (25500 + 64) /
    // 128 = 199, though it may have been 200. Alpha 0 is returned early, as it would divide by
    // zero. The limit of 255 keeps a colour larger than its alpha from spilling into the next
    // channel.
    std::uint32_t straight(std::uint32_t pixel)
    {
        const std::uint32_t alpha = pixel >> 24;
        if (alpha == 255 || alpha == 0)
            return pixel;
        std::uint32_t result = alpha << 24;
        for (const int shift : { 0, 8, 16 })
            result |= std::min(255u, ((pixel >> shift & 0xFF) * 255 + alpha / 2) / alpha) << shift;
        return result;
    }

    const base::Error DAMAGED { "the picture is damaged" };
    const base::Error TOO_LARGE { "the picture is too large" };

    const unsigned char* dataOf(std::string_view bytes)
    {
        return reinterpret_cast<const unsigned char*>(bytes.data());
    }

    // Owns what libpng allocates while reading, so each early return frees it. A copy would free
    // the same memory twice.
    struct Png : png_image {
        Png()
            : png_image {}
        {
            version = PNG_IMAGE_VERSION;
        }
        ~Png() { png_image_free(this); }
        Png(const Png&) = delete;
    };

    struct CloseJpeg {
        void operator()(void* codec) const { tjDestroy(codec); }
    };
    using Jpeg = std::unique_ptr<void, CloseJpeg>;

    base::Result<Picture> decodePng(std::string_view bytes, int largestSide)
    {
        Png png;
        if (!png_image_begin_read_from_memory(&png, bytes.data(), bytes.size()))
            return DAMAGED;
        // Only the header has been read so far, so a huge picture is refused before memory is
        // taken for its pixels.
        if (std::max(png.width, png.height) > static_cast<png_uint_32>(largestSide))
            return TOO_LARGE;
        // Must be asked before the format is overwritten in the next line. Without alpha, each
        // pixel gets 255 and multiplying would change nothing.
        const bool hasAlpha = (png.format & PNG_FORMAT_FLAG_ALPHA) != 0;
        png.format = PNG_FORMAT_BGRA;
        Picture picture(static_cast<int>(png.width), static_cast<int>(png.height));
        if (!png_image_finish_read(&png, nullptr, picture.pixels.data(), 0, nullptr))
            return DAMAGED;
        if (hasAlpha)
            std::transform(picture.pixels.begin(), picture.pixels.end(), picture.pixels.begin(), premultiplied);
        return picture;
    }

    base::Result<Picture> decodeJpeg(std::string_view bytes, int largestSide)
    {
        const Jpeg jpeg(tjInitDecompress());
        int width = 0, height = 0, sampling = 0, colours = 0;
        if (tjDecompressHeader3(jpeg.get(), dataOf(bytes), bytes.size(), &width, &height, &sampling, &colours) != 0)
            return DAMAGED;
        if (std::max(width, height) > largestSide)
            return TOO_LARGE;
        Picture picture(width, height);
        auto* const pixels = reinterpret_cast<unsigned char*>(picture.pixels.data());
        // A file that is cut short is shown as far as it goes.
        if (tjDecompress2(jpeg.get(), dataOf(bytes), bytes.size(), pixels, width, 0, height, TJPF_BGRA, TJFLAG_LIMITSCANS) != 0
            && tjGetErrorCode(jpeg.get()) == TJERR_FATAL)
            return DAMAGED;
        return picture;
    }

} // namespace

// Coordinates outside the picture repeat its nearest edge pixel. With a width of 4, an area from x
// = -1 that is 6 wide takes columns 0, 0, 1, 2, 3, 3. The picture must not be empty.
Picture cutOut(const Picture& picture, const PixelArea& area)
{
    Picture part(area.width, area.height);
    auto pixel = part.pixels.begin();
    for (int y = area.y; y < area.y + area.height; ++y) {
        const int row = std::clamp(y, 0, picture.height - 1) * picture.width;
        for (int x = area.x; x < area.x + area.width; ++x)
            *pixel++ = picture.pixels[static_cast<std::size_t>(row + std::clamp(x, 0, picture.width - 1))];
    }
    return part;
}

base::Result<Picture> decodePicture(std::string_view bytes, int largestSide)
{
    // Whatever lacks the two JPEG start bytes goes to libpng, which rejects what is not a PNG.
    return bytes.starts_with("\xFF\xD8") ? decodeJpeg(bytes, largestSide) : decodePng(bytes, largestSide);
}

base::Result<Picture> readPicture(const std::filesystem::path& path)
{
    const auto bytes = base::readFile(path);
    if (!bytes)
        return bytes.failure();
    auto picture = decodePicture(*bytes);
    // The decoders don't know the file, so its path is added here.
    if (!picture)
        return base::Error { path.string() + ": " + picture.error() };
    return picture;
}

// Reads the header of a PNG file only and decodes no pixels.
base::Result<Picture> readPictureSize(const std::filesystem::path& path)
{
    Png png;
    if (!png_image_begin_read_from_file(&png, path.c_str()))
        return base::Error { path.string() + ": " + png.message };
    Picture picture;
    picture.width = static_cast<int>(png.width);
    picture.height = static_cast<int>(png.height);
    return picture;
}

std::string encodePicture(const Picture& picture)
{
    std::vector<std::uint32_t> pixels(picture.pixels.size());
    std::transform(picture.pixels.begin(), picture.pixels.end(), pixels.begin(), straight);
    Png png;
    png.width = static_cast<png_uint_32>(picture.width);
    png.height = static_cast<png_uint_32>(picture.height);
    png.format = PNG_FORMAT_BGRA;
    std::string bytes(PNG_IMAGE_PNG_SIZE_MAX(png), '\0');
    // Goes in as the room available and comes out as the bytes written, to which the string is
    // then cut.
    png_alloc_size_t size = bytes.size();
    png_image_write_to_memory(&png, bytes.data(), &size, 0, pixels.data(), 0, nullptr);
    bytes.resize(size);
    return bytes;
}

// Alpha is dropped and the premultiplied colours are stored as they are, so translucent pixels
// look as if drawn on black: white with alpha 128 becomes grey 128.
std::string encodeJpeg(const Picture& picture, int quality)
{
    const Jpeg jpeg(tjInitCompress());
    // The string owns the buffer, so the codec is forbidden to reallocate it. It must therefore be
    // large enough from the start, computed with the same sampling as the compression below.
    std::string bytes(tjBufSize(picture.width, picture.height, TJSAMP_444), '\0');
    auto* target = reinterpret_cast<unsigned char*>(bytes.data());
    auto size = static_cast<unsigned long>(bytes.size());
    tjCompress2(jpeg.get(), reinterpret_cast<const unsigned char*>(picture.pixels.data()), picture.width, 0, picture.height, TJPF_BGRA,
        &target, &size, TJSAMP_444, std::clamp(quality, 1, 100), TJFLAG_NOREALLOC);
    bytes.resize(size);
    return bytes;
}

} // namespace display
