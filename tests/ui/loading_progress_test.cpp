/*
 * Checks a progress value that glides to its targets, a variant that shows it as the frame of a
 * movie, and the movie object itself. One small movie text and one atlas serve the movie tests.
 * The text is either parsed at once or fetched from a local test server, which allows the state
 * before the arrival to be examined. Time moves only through advance(), so positions and frames
 * can be worked out from the durations and the frame rate.
 */
#include "display/quad.h"
#include "support/control_stage.h"
#include "support/test_server.h"
#include "ui/loading_progress.h"

#include <cmath>

namespace {

// At 10 frames a second the 40 frames last 4 seconds. The scene "day" starts at frame 1 and
// "night" at 21, and the label "moon" lies within the night; the frame numbers expected below
// follow from this.
const char* const MOVIE = R"(<movie width="200" height="100" rate="10" frames="40"><part texture="sun"><key x="5"/></part>
    <scene name="day"/><scene name="night" frame="21"/><label name="moon" frame="25"/></movie>)";

// The movie asks for its part's texture by the name "sun", so the atlas has to hold one under that
// name.
struct Pictures : display::TextureAtlas {
    Pictures() { add("sun", display::Texture::from(display::Picture(4, 4))); }
};

TEST(LoadingProgress, KeepsItsBoundsAndTakesNewTargetsOnItsWay)
{
    ControlStage test;
    // The negative number given here does not bring the minimum below 0.
    const auto progress = std::make_shared<ui::BaseLoadingProgress>(0, -5);
    EXPECT_EQ(progress->minimum(), 0);
    // The maximum is 100, so a minimum of 150 is cut to 100, which in turn lifts the value of 20
    // to 100.
    progress->setMinimum(150);
    progress->setValue(20);
    EXPECT_EQ(progress->value(), 100) << "the minimum is never more than the maximum";
    progress->setMinimum(0);
    progress->setValue(0);
    test.stage.addChild(progress);

    progress->updateProgress(40, 1);
    test.advance(0.5);
    EXPECT_DOUBLE_EQ(progress->value(), 20);
    // Half of the first second is over, so the way from 20 to 80 has to be done in the half that
    // remains.
    progress->updateProgress(80, 1);
    test.advance(0.5);
    EXPECT_EQ(progress->value(), 80) << "a new target does not prolong the animation";
    // The last argument is a delay: for half a second the value rests at 80, then it takes one
    // second to reach 120. A value above 100 is allowed and counts as completed.
    progress->updateProgress(120, 1, 0.5);
    test.advance(0.5);
    EXPECT_EQ(progress->value(), 80);
    test.advance(1.02);
    EXPECT_EQ(progress->value(), 120);
    EXPECT_TRUE(progress->isCompleted());
    progress->updateProgress(0, 1);
    test.advance(0.5);
    // Halfway from 120 to 0 the value is near 60, and the second after hold() must not move it.
    progress->hold();
    test.advance(1);
    EXPECT_NEAR(progress->value(), 60, 2);
    EXPECT_EQ(progress->bounds(), (base::Rectangle { 0, 0, 640, 360 }));
}

TEST(LoadingProgress, ItsMovieTurnsWithItInTheCorner)
{
    ControlStage test(960, 640);
    const Pictures pictures;
    const auto progress = std::make_shared<ui::MovieLoadingProgress>(ui::MovieObject::Text { MOVIE, pictures });
    progress->initProperties = { { display::Property::alpha, 0.5 } };
    EXPECT_FALSE(progress->movie().isShowed());
    test.stage.addChild(progress);
    test.advance(0.02);
    // The movie keeps to the lower right corner: 960 - 200 = 760 and 640 - 100 = 540.
    EXPECT_EQ((base::Point { progress->movie().x(), progress->movie().y() }), (base::Point { 760, 540 }));
    EXPECT_EQ(progress->movie().graphics()->alpha(), 0.5);
    // The value is a percentage of the 40 frames, so 50 gives frame 20. For 1 the share is only
    // 0.4 of a frame, and the movie shows its first frame.
    for (const auto& [value, frame] : { std::pair(1.0, 1), { 50.0, 20 }, { 100.0, 40 } }) {
        EXPECT_FALSE(progress->isCompleted());
        progress->setValue(value);
        EXPECT_EQ(progress->movie().currentFrame(), frame);
    }
    EXPECT_TRUE(progress->isCompleted());
}

TEST(LoadingProgress, LeavesItsMovieToWhoHasTakenItSince)
{
    ControlStage test;
    const Pictures pictures;
    const auto movie = *display::FrameMovie::parse(MOVIE, pictures);
    // Not const, so that the reset below can destroy this progress while the other still shows the
    // movie they share. Neither its removal nor its end may take the movie from the new owner.
    auto last = std::make_shared<ui::MovieLoadingProgress>(movie);
    const auto next = std::make_shared<ui::MovieLoadingProgress>(movie);
    test.stage.addChild(last);
    test.advance(0.02);
    test.stage.addChild(next);
    test.advance(0.02);
    last->removeFromParent();
    last.reset();
    EXPECT_TRUE(next->movie().isShowed());
}

TEST(MovieObject, AnswersAsIfItWasEmptyUntilItHasCome)
{
    TestStage test;
    const Pictures pictures;
    const TestServer server([](const TestServer::Request&) { return TestServer::Reply { 200, MOVIE }; });
    int completed = 0;
    ui::MovieObject movie(ui::MovieObject::Address { server.address(), pictures });
    ui::MovieObject given(ui::MovieObject::Address { server.address(), pictures });
    movie.setOnCompleteFunc([&] { ++completed; });
    given.setOnCompleteFunc([&] { ++completed; });
    // Disposed of while its request is still open, so its function must not be called when the
    // answer comes.
    given.dispose();
    EXPECT_FALSE(movie.show());
    EXPECT_EQ(std::pair(movie.currentFrame(), movie.totalFrames()), std::pair(0, -1));
    EXPECT_TRUE(std::isnan(movie.width()));
    EXPECT_THROW(movie.setOpaqueBackground(0), std::logic_error);
    movie.setX(7);
    EXPECT_EQ(movie.x(), 0);
    // Polling brings the answers in, so the checks above meet a movie that has not arrived.
    while (machine::http().isBusy())
        machine::http().poll();
    EXPECT_TRUE(movie.isLoaded());
    EXPECT_FALSE(given.isLoaded());
    EXPECT_EQ(completed, 1) << "the function of a disposed movie is not called";

    EXPECT_TRUE(movie.show());
    // One second is 10 frames, from 1 to 11. The extra 0.04 keeps the check away from the moment
    // of the frame change.
    test.advance(1.04);
    EXPECT_EQ(movie.currentFrame(), 11);
    movie.nextScene();
    EXPECT_EQ(movie.currentFrame(), 21);
    movie.nextScene();
    // The 3 counts from the start of the scene, beginning with 1, so the movie stops at 21 + 2 =
    // 23. A full second would be enough for 10 frames.
    movie.stopAt(3.0, "night");
    test.advance(1);
    EXPECT_EQ(movie.currentFrame(), 23);
    // From the middle of the night this leads to the start of the day, not to the start of the
    // night.
    movie.prevScene();
    EXPECT_EQ(movie.currentFrame(), 1);
    movie.playFrom("moon");
    movie.setOpaqueBackground(0x102030);
    EXPECT_EQ(dynamic_cast<const display::Quad&>(movie.graphics()->childAt(0)).color(), 0x102030u);
    EXPECT_TRUE(movie.isPlaying());
    // Leaving the stage stops the movie but keeps its place at the label, frame 25.
    movie.removeFromParent();
    EXPECT_FALSE(movie.isPlaying() || movie.isShowed());
    EXPECT_EQ(movie.currentFrame(), 25);
}

} // namespace
