/*
 * Plays clips of six textures, 1 to 6 pixels wide, and collects the frames and completions they
 * tell of in one string.
 */
#include "display/null_painter.h"
#include "display/texture_clip.h"

using namespace display;

namespace {

struct Clips : testing::Test {
    NullPainter painter;
    std::vector<std::shared_ptr<const Texture>> textures;
    std::string shown;

    Clips()
    {
        for (int i = 0; i < 6; ++i)
            textures.push_back(Texture::from(Picture(i + 1, 1)));
    }

    void listen(TextureClip& clip)
    {
        clip.onNextFrameFunc = [&](std::size_t frame) { shown += std::to_string(frame); };
        clip.onCompleteFunc = [&] { shown += "!"; };
    }
};

} // namespace

TEST_F(Clips, LoopsFromALaterFrame)
{
    TextureClip clip(textures, 50);
    listen(clip);
    clip.loopStartIndex = 3;
    for (int i = 0; i < 10; ++i)
        clip.advanceTime(0.02);
    // Each step of 0.02 s is one frame at 50 a second. After frame 5 the clip goes on at 3, and
    // that frame is told before the completion.
    EXPECT_EQ(shown, "123453!453!4");
}

TEST_F(Clips, EndsOnceAndStaysOnItsLastFrame)
{
    TextureClip clip(textures, 10);
    listen(clip);
    clip.setLoop(false);
    clip.advanceTime(0.45); // skips several frames at once
    clip.advanceTime(0.1);
    // 0.45 s lies in frame 4, and the frames passed over are not told.
    EXPECT_EQ(shown, "45");
    // At 0.55 s the last frame, which runs from 0.5 to 0.6, is not over yet; the step to 0.65
    // completes the clip.
    EXPECT_FALSE(clip.isComplete());
    clip.advanceTime(0.1);
    clip.advanceTime(0.1);
    EXPECT_EQ(shown, "45!");
    EXPECT_TRUE(clip.isComplete());
    EXPECT_EQ(clip.texture(), textures.back());
    EXPECT_EQ(clip.canvasWidth(), 1) << "the canvas keeps the size of the first texture";
    clip.stop();
    EXPECT_EQ(clip.texture(), textures.front());
}
