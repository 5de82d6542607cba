/*
 * Makes a texture of a given size in units from a picture, with no more pixels than that size
 * needs. createThumbnail() uses a small picture as it is and has a larger one averaged down by
 * shrunk(), which calls meanOf() for each new pixel.
 */
#include "display/thumbnail.h"

#include <algorithm>

namespace display {

namespace {

    constexpr double PIXELS_PER_UNIT = 3; // the eye sees no finer detail

    std::uint32_t meanOf(const Picture& picture, const PixelArea& area)
    {
        std::uint64_t sums[4] = {};
        for (int y = area.y; y < area.y + area.height; ++y) {
            for (int x = area.x; x < area.x + area.width; ++x) {
                const std::uint32_t pixel = picture.pixels[static_cast<std::size_t>(y * picture.width + x)];
                for (int channel = 0; channel < 4; ++channel)
                    sums[channel] += pixel >> 8 * channel & 0xFF;
            }
        }
        // Adding half the count rounds to the nearest value: a sum of 7 over 2 pixels gives 4. The
        // area must not be empty, or this divides by 0.
        const auto count = static_cast<std::uint64_t>(area.width * area.height);
        std::uint32_t mean = 0;
        for (int channel = 0; channel < 4; ++channel)
            mean |= static_cast<std::uint32_t>((sums[channel] + count / 2) / count) << 8 * channel;
        return mean;
    }

    /// Each pixel is the mean of the pixels that it replaces.
    Picture shrunk(const Picture& picture, int longestSide)
    {
        const int longest = std::max(picture.width, picture.height);
        // The shorter side of a long, narrow picture could round down to 0, so it is kept at 1
        // pixel or more.
        Picture small(std::max(1, picture.width * longestSide / longest), std::max(1, picture.height * longestSide / longest));
        auto pixel = small.pixels.begin();
        for (int y = 0; y < small.height; ++y) {
            // Each area ends where the next begins, so no row is skipped or counted twice: 10 rows
            // shrunk to 3 are split at 0, 3, 6 and 10.
            const int top = y * picture.height / small.height, bottom = (y + 1) * picture.height / small.height;
            for (int x = 0; x < small.width; ++x) {
                const int left = x * picture.width / small.width, right = (x + 1) * picture.width / small.width;
                *pixel++ = meanOf(picture, { left, top, right - left, bottom - top });
            }
        }
        return small;
    }

} // namespace

std::shared_ptr<const Texture> createThumbnail(const Picture& picture, double side)
{
    const int longest = std::max(picture.width, picture.height), mostPixels = static_cast<int>(side * PIXELS_PER_UNIT);
    // The scale follows from the real pixel count, so 90 pixels for a side of 40 give 2.25 pixels
    // per unit and the side is still 40 units long.
    if (longest <= mostPixels)
        return Texture::from(picture, longest / side);
    return Texture::from(shrunk(picture, mostPixels), mostPixels / side);
}

} // namespace display
