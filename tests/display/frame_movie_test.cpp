/*
 * Loads a movie of one part from XML in a temporary folder, then moves it first by hand and
 * afterwards through the main juggler.
 */
#include "base/files.h"
#include "display/frame_movie.h"
#include "support/test_folder.h"
#include "support/test_stage.h"

namespace {

TEST(FrameMovie, GlidesFromKeyToKeyAndStopsAtItsEnd)
{
    TestFolder folder;
    ASSERT_TRUE(base::writeFile(folder.path() / "movie.xml", R"(<movie width="20" height="10" rate="10" frames="11">
        <part texture="sun"><key x="5" y="1" alpha="0.5"/><key frame="3"/><key frame="7" x="9" degrees="180"/></part></movie>)"));
    TestStage stage;
    display::TextureAtlas atlas;
    // The atlas has no "sun" yet, so the same file that loads below is refused here.
    EXPECT_FALSE(display::FrameMovie::load(folder.path() / "movie.xml", atlas));

    atlas.add("sun", display::Texture::from(display::Picture(4, 4)));
    const auto movie = *display::FrameMovie::load(folder.path() / "movie.xml", atlas);
    const display::Node& sun = movie->childAt(0);
    // x rests at 5 up to the key at 3, which names no x, then glides to 9 at frame 7: frame 5 is
    // halfway, 5 + 4 * 2 / 4 = 7. Past the last key the value holds.
    const std::pair<double, double> places[] = { { 0, 5 }, { 1, 5 }, { 3, 5 }, { 5, 7 }, { 7, 9 }, { 99, 9 } };
    for (const auto& [frame, x] : places) {
        movie->setCurrentFrame(frame);
        EXPECT_DOUBLE_EQ(sun.x(), x) << frame;
        EXPECT_EQ(sun.alpha(), 0.5);
    }

    movie->setCurrentFrame(1);
    tween::mainJuggler().add(*movie);
    stage.advance(0.5);
    // Half a second at 10 frames a second adds 5 to frame 1.
    EXPECT_EQ(movie->currentFrame(), 6);
    stage.advance(1);
    EXPECT_TRUE(movie->isComplete());
    for (const char* endless : { R"(<movie rate="25" frames="4294967295"/>)", R"(<movie frames="2"/>)" }) {
        ASSERT_TRUE(base::writeFile(folder.path() / "movie.xml", endless));
        EXPECT_FALSE(display::FrameMovie::load(folder.path() / "movie.xml", atlas)) << endless;
    }
}

} // namespace
