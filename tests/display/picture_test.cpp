/*
 * Sends a small picture through both encoders and back, then feeds the decoder thousands of
 * damaged copies.
 */
#include "display/picture.h"

#include <random>

using namespace display;

namespace {

/// A picture that is half transparent on the left and opaque on the right.
Picture example()
{
    Picture picture(40, 20);
    for (int i = 0; i < 40 * 20; ++i)
        picture.pixels[static_cast<std::size_t>(i)] = i % 40 < 20 ? 0x80402010 : 0xFFC08040;
    return picture;
}

} // namespace

TEST(Pictures, SurviveTheWayThroughAFile)
{
    EXPECT_EQ(decodePicture(encodePicture(example()))->pixels, example().pixels);

    const std::string fine = encodeJpeg(example(), 95);
    EXPECT_LT(encodeJpeg(example(), 10).size(), fine.size());
    const auto jpeg = decodePicture(fine);
    ASSERT_TRUE(jpeg) << jpeg.error();
    ASSERT_EQ(jpeg->width, 40);
    // Row 10, column 30 lies in the opaque half. JPEG does not keep exact values, hence the margin
    // of 6.
    const std::uint32_t pixel = jpeg->pixels[10 * 40 + 30];
    EXPECT_NEAR(pixel & 0xFF, 0x40, 6);
    EXPECT_NEAR(pixel >> 16 & 0xFF, 0xC0, 6);
}

TEST(Pictures, OfServersMayBeDamagedOrHuge)
{
    std::mt19937 chance(1);
    for (const std::string& sound : { encodePicture(example()), encodeJpeg(example(), 80) }) {
        // The limit is one less than the width of 40.
        EXPECT_EQ(decodePicture(sound, 39).error(), "the picture is too large");
        for (int round = 0; round < 3000; ++round) {
            // Every fourth round cuts the file at a random length, which may be 0.
            std::string bytes = sound.substr(0, round % 4 == 0 ? chance() % sound.size() : sound.size());
            // One to four bytes are overwritten, as the limit is drawn anew on each pass; an empty
            // file is left as it is.
            for (unsigned i = 0; i <= chance() % 4 && !bytes.empty(); ++i)
                bytes[chance() % bytes.size()] = static_cast<char>(chance());
            // A damaged file may still decode, but then its size and its pixels must agree.
            if (const auto picture = decodePicture(bytes, 1000)) {
                EXPECT_EQ(picture->pixels.size(), static_cast<std::size_t>(picture->width * picture->height));
            }
        }
    }
}
