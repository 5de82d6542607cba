/*
 * Plays a list of textures by means of a position counted in frames, whose whole part selects the
 * texture. advanceTime() moves the position, wraps or limits it at the end, shows the frame and
 * makes the calls last. setCurrentFrame() and replaceTextures() also finish by showing the frame
 * that fits the position.
 */
#include "display/texture_clip.h"

#include <algorithm>
#include <cmath>

namespace display {

namespace {

    /// Positions are sums of many small steps, with rounding errors. A frame that is missed by less than this counts as
    /// reached.
    constexpr double TOLERANCE = 1e-6;

} // namespace

TextureClip::TextureClip(std::vector<std::shared_ptr<const Texture>> textures, double framesPerSecond)
    : Image(textures.empty() ? nullptr : textures.front())
    , textures_(std::move(textures))
    , framesPerSecond_(framesPerSecond)
{
}

void TextureClip::advanceTime(double seconds)
{
    if (!isPlaying() || textures_.empty())
        return;
    const std::size_t before = currentFrame();
    const double end = double(textures_.size());
    position_ += seconds * framesPerSecond_;
    const bool hasEnded = position_ + TOLERANCE >= end;
    if (hasEnded && loop_) {
        const double start = double(std::min(loopStartIndex, textures_.size() - 1));
        // The surplus is carried into the loop: with 10 frames and a loop start of 4, position 17
        // becomes 4 + 7 mod 6 = 5. The start is at most the last frame, so the divisor is at least
        // 1.
        position_ = start + std::fmod(std::max(position_ - end, 0.0), end - start);
    }
    // A clip that does not loop rests exactly at the end, which makes isPlaying() false, so
    // onCompleteFunc is not called again.
    position_ = std::min(position_, end);
    showCurrentFrame();
    const auto onNextFrame = currentFrame() != before ? onNextFrameFunc : nullptr; // a call may destroy the clip
    const auto onComplete = hasEnded ? onCompleteFunc : nullptr;
    if (onNextFrame)
        onNextFrame(currentFrame());
    if (onComplete)
        onComplete();
}

void TextureClip::stop()
{
    pause();
    setCurrentFrame(0);
}

bool TextureClip::isComplete() const
{
    return !loop_ && position_ + TOLERANCE >= double(textures_.size());
}

std::size_t TextureClip::currentFrame() const
{
    const auto frame = static_cast<std::size_t>(position_ + TOLERANCE);
    return textures_.empty() ? 0 : std::min(frame, textures_.size() - 1);
}

void TextureClip::setCurrentFrame(std::size_t frame)
{
    position_ = double(frame);
    showCurrentFrame();
}

void TextureClip::replaceTextures(std::vector<std::shared_ptr<const Texture>> textures)
{
    // This must be asked before the list changes, because isComplete() compares the position with
    // its length.
    const bool wasComplete = isComplete();
    textures_ = std::move(textures);
    const double end = double(textures_.size());
    if (position_ >= end)
        position_ = wasComplete ? end : std::max(end - 1, 0.0);
    showCurrentFrame();
}

void TextureClip::reverseFrame()
{
    // The length is added before 1 is subtracted because the numbers are unsigned: frame 0 of 5
    // becomes 4.
    if (!textures_.empty())
        setCurrentFrame((currentFrame() + textures_.size() - 1) % textures_.size());
}

void TextureClip::showCurrentFrame()
{
    setTexture(textures_.empty() ? nullptr : textures_[currentFrame()]);
}

} // namespace display
