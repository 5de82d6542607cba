#pragma once

#include "base/result.h"

#include <cstdint>
#include <filesystem>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace display {

/// Pixels in memory, row by row from the top: 0xAARRGGBB, with colours already multiplied by alpha.
struct Picture {
    int width = 0;
    int height = 0;
    std::vector<std::uint32_t> pixels;

    Picture() = default;
    /// A transparent picture.
    Picture(int width, int height)
        : width(width)
        , height(height)
        , pixels(static_cast<std::size_t>(width) * static_cast<std::size_t>(height))
    {
    }
};

/// A function that returns a picture. It can be called many times.
using PictureSource = std::function<base::Result<Picture>()>;

/// A rectangle of whole pixels in a picture.
struct PixelArea {
    int x = 0;
    int y = 0;
    int width = 0;
    int height = 0;

    bool operator==(const PixelArea&) const = default;
};
/// Copies an area. Outside the picture, the pixels of its edge are repeated.
Picture cutOut(const Picture& picture, const PixelArea& area);

/// Reads the bytes of a PNG or JPEG file. A picture with a side longer than `largestSide` is refused before memory is taken for
/// its pixels.
base::Result<Picture> decodePicture(std::string_view bytes, int largestSide = 4000);
base::Result<Picture> readPicture(const std::filesystem::path& path);
/// Reads only the size of a PNG file: the picture has no pixels.
base::Result<Picture> readPictureSize(const std::filesystem::path& path);

/// The bytes of a PNG file.
std::string encodePicture(const Picture& picture);
/// The bytes of a JPEG file of a quality from 1 to 100. Transparent parts are drawn on black.
std::string encodeJpeg(const Picture& picture, int quality);

} // namespace display
