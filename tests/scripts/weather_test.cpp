/*
 * Moves a half-scaled snow layer to three distant views and checks that after 500 updates its
 * flakes have gathered round the current one.
 */
#include "scripts/weather.h"

#include "support/test_stage.h"

#include <gtest/gtest.h>

namespace {

TEST(Weather, StaysAroundTheViewWhereverThatGoes)
{
    TestStage stage;
    display::TextureAtlas pictures;
    for (const char* name : { "objects.psd/snow/air", "objects.psd/snow/air2" })
        pictures.add(name, display::Texture::from(display::Picture(4, 4)));
    constexpr double SCALE = 0.5;
    scripts::Weather snow(SCALE, space::Camera(640, 360), pictures, "snow");
    // Without children the loop over the flakes would pass without checking anything.
    ASSERT_GT(snow.numChildren(), 20u);

    for (const base::Point view : { base::Point { 0, 0 }, { 5000, 2000 }, { -300, 100 } }) {
        snow.setPosition(-view.x * SCALE, -view.y * SCALE);
        for (int frame = 0; frame < 500; ++frame)
            snow.update();
        for (const auto& flake : snow.children()) {
            // At half scale the 640 wide camera sees 1280 units, so for the view at 5000 x must
            // lie from 4970 to 6310.
            EXPECT_NEAR(flake->x(), view.x + 640, 640 + 30);
            EXPECT_NEAR(flake->y(), view.y + 360, 360 + 30);
        }
    }
}

} // namespace
