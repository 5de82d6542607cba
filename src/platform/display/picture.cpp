#include "display/picture.h"

#include "base/files.h"

#include <algorithm>
#include <cstring>
#include <memory>

#define STBI_ONLY_PNG
#define STBI_ONLY_JPEG
#define STBI_NO_STDIO
#define STB_IMAGE_STATIC
#define STB_IMAGE_IMPLEMENTATION
#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-function"
#include <stb/stb_image.h>
#define STB_IMAGE_WRITE_STATIC
#define STBI_WRITE_NO_STDIO
#define STB_IMAGE_WRITE_IMPLEMENTATION
#include <stb/stb_image_write.h>
#pragma GCC diagnostic pop

namespace display {

namespace {

    constexpr int LARGEST_SIDE = 4000; // fits on a sheet of any painter

    /// Colours times alpha, two channels at a time; exact for all values.
    std::uint32_t premultiplied(std::uint32_t pixel)
    {
        const std::uint32_t alpha = pixel >> 24;
        if (alpha == 255)
            return pixel;
        const auto divided = [](std::uint32_t value) {
            return ((value + 0x800080 + ((value + 0x800080) >> 8 & 0xFF00FF)) >> 8) & 0xFF00FF;
        };
        const std::uint32_t redAndBlue = divided((pixel & 0xFF00FF) * alpha);
        const std::uint32_t green = divided((pixel >> 8 & 0xFF) * alpha);
        return redAndBlue | green << 8 | alpha << 24;
    }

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

} // namespace

base::Result<Picture> decodePicture(std::string_view bytes)
{
    const auto* data = reinterpret_cast<const stbi_uc*>(bytes.data());
    const int size = static_cast<int>(bytes.size());
    int width = 0, height = 0, channels = 0;
    if (!stbi_info_from_memory(data, size, &width, &height, &channels))
        return base::Error { "this is no picture" };
    if (width > LARGEST_SIDE || height > LARGEST_SIDE)
        return base::Error { "the picture is too large" };
    const std::unique_ptr<stbi_uc, void (*)(void*)> pixels(
        stbi_load_from_memory(data, size, &width, &height, &channels, 4), stbi_image_free);
    if (!pixels)
        return base::Error { "the picture is damaged" };
    Picture picture(width, height);
    std::memcpy(picture.pixels.data(), pixels.get(), picture.pixels.size() * 4);
    if (channels == 2 || channels == 4)
        std::transform(picture.pixels.begin(), picture.pixels.end(), picture.pixels.begin(), premultiplied);
    return picture;
}

base::Result<Picture> readPicture(const std::filesystem::path& path)
{
    const auto bytes = base::readFile(path);
    if (!bytes)
        return bytes.failure();
    auto picture = decodePicture(*bytes);
    if (!picture)
        return base::Error { path.string() + ": " + picture.error() };
    return picture;
}

base::Result<Picture> readPictureSize(const std::filesystem::path& path)
{
    const auto bytes = base::readFile(path);
    if (!bytes)
        return bytes.failure();
    Picture picture;
    int channels = 0;
    if (!stbi_info_from_memory(
            reinterpret_cast<const stbi_uc*>(bytes->data()), static_cast<int>(bytes->size()), &picture.width, &picture.height, &channels))
        return base::Error { path.string() + " is no picture" };
    return picture;
}

std::string encodePicture(const Picture& picture)
{
    std::vector<std::uint32_t> pixels(picture.pixels.size());
    std::transform(picture.pixels.begin(), picture.pixels.end(), pixels.begin(), straight);
    std::string bytes;
    const auto append = [](void* target, void* data, int size) {
        static_cast<std::string*>(target)->append(static_cast<const char*>(data), static_cast<std::size_t>(size));
    };
    stbi_write_png_to_func(append, &bytes, picture.width, picture.height, 4, pixels.data(), picture.width * 4);
    return bytes;
}

} // namespace display
