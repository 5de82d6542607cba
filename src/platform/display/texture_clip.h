#pragma once

#include "display/image.h"
#include "tween/juggler.h"

#include <functional>
#include <vector>

namespace display {

/// Shows one texture after another. It plays while a juggler holds it.
class TextureClip : public Image, public tween::Animatable {
public:
    explicit TextureClip(std::vector<std::shared_ptr<const Texture>> textures, double framesPerSecond = 12);

    void advanceTime(double seconds) override;

    /// Lets a paused clip go on. A new clip is not paused.
    void play() { playing_ = true; }
    void pause() { playing_ = false; }
    /// Pauses at the first frame.
    void stop();
    bool isPlaying() const { return playing_ && !isComplete(); }
    /// Whether a clip that does not loop has shown its last frame to the end.
    bool isComplete() const;

    bool isLoop() const { return loop_; }
    void setLoop(bool value) { loop_ = value; }
    /// The frame at which a loop goes on after the last one.
    std::size_t loopStartIndex = 0;
    /// Sets the speed, also while the clip plays.
    void setFramesPerSecond(double value) { framesPerSecond_ = value; }

    std::size_t currentFrame() const;
    void setCurrentFrame(std::size_t frame);
    std::size_t numFrames() const { return textures_.size(); }
    /// Gives the clip other textures, one for each frame. If the current frame no longer exists, the last one is shown.
    void replaceTextures(std::vector<std::shared_ptr<const Texture>> textures);
    /// Goes back by one frame, and from the first to the last.
    void reverseFrame();

    /// Called with the new frame. If time advances by several frames at once, this is called only for the last.
    std::function<void(std::size_t)> onNextFrameFunc;
    /// Called when the last frame is over, also in each turn of a loop.
    std::function<void()> onCompleteFunc;

private:
    void showCurrentFrame();

    std::vector<std::shared_ptr<const Texture>> textures_;
    double framesPerSecond_;
    double position_ = 0; // in frames
    bool loop_ = true;
    bool playing_ = true;
};

} // namespace display
