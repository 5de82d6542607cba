/*
 * Fills one rectangle with gradient bands or with repeated textures, and compares the number of
 * quads and the bounds that result. The target can be a quad batch or a container, which can also
 * hand out its bands.
 */
#include "base/log.h"
#include "motion/fills.h"
#include "support/test_stage.h"

namespace {

TEST(Fills, CoverTheirArea)
{
    const TestStage stage;
    const motion::TexturePointer tile = display::Texture::from(display::Picture(30, 30));
    const base::Rectangle area { 10, 20, 100, 50 };
    const auto filled = [&](auto fill) {
        display::QuadBatch batch;
        fill(batch);
        return std::pair { batch.numQuads(), batch.bounds() };
    };

    EXPECT_EQ(filled([&](auto& batch) { motion::fillGradient(batch, area, tile, { .level = 4 }); }), std::pair(size_t(5), area));
    EXPECT_EQ(
        filled([&](auto& batch) { motion::fillGradient(batch, area, tile, { .level = 4, .mirrored = true }); }), std::pair(size_t(10), area));
    // Tiles of 30 need four columns for a width of 100 and two rows for a height of 50. They are
    // not cut off, so the bounds grow to 120 by 60.
    EXPECT_EQ(filled([&](auto& batch) { motion::fillWithTextures(batch, area, { &tile, 1 }); }),
        std::pair(size_t(8), base::Rectangle { 10, 20, 120, 60 }));
    display::Container container;
    std::vector<std::shared_ptr<display::Image>> bands;
    // Proportions of 1 to 3 split the height of 50 into 12.5 and 37.5, so the second band starts
    // at 20 + 12.5.
    motion::fillGradient({ container, &bands }, area, tile, { .level = 1, .proportion = { 1, 3 } });
    EXPECT_EQ(container.numChildren(), 2);
    EXPECT_EQ(bands[1]->bounds(), (base::Rectangle { 10, 32.5, 100, 37.5 }));
    // One level makes two bands, and a single proportion does not describe both.
    EXPECT_THROW(motion::fillGradient(container, area, tile, { .level = 1, .proportion = { 1 } }), std::invalid_argument);
    base::setLogSink([](auto) {});
    EXPECT_EQ(filled([&](auto& batch) { motion::fillWithTextures(batch, area, { &tile, 1 }, 0, 1, 0); }).first, 0);
    base::setLogSink({});
    const decltype(tile) missing;
    EXPECT_EQ(filled([&](auto& batch) { motion::fillWithTextures(batch, area, { &missing, 1 }); }).first, 0);
}

} // namespace
