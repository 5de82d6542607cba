#pragma once

#include "display/container.h"
#include "display/image.h"
#include "display/texture_atlas.h"
#include "tween/ease.h"
#include "tween/juggler.h"

#include <filesystem>

namespace pugi {
class xml_node;
}

namespace display {

/// A short animation of pictures that glide from keyframe to keyframe. Its frames count from 1, and it stops at the last
/// one. It plays while a juggler holds it. Single frames can have names (labels), and so can ranges of frames (scenes).
class FrameMovie : public Container, public tween::Animatable {
public:
    static base::Result<std::shared_ptr<FrameMovie>> load(const std::filesystem::path& file, const TextureAtlas& atlas);
    /// Makes a movie from the text of its file.
    static base::Result<std::shared_ptr<FrameMovie>> parse(const std::string& text, const TextureAtlas& atlas);

    /// The size that the file gives the movie; its pictures may reach beyond it.
    double nominalWidth() const { return nominalWidth_; }
    double nominalHeight() const { return nominalHeight_; }

    int totalFrames() const { return totalFrames_; }
    int currentFrame() const { return int(position_); }
    bool isComplete() const { return currentFrame() == totalFrames_; }

    struct Mark {
        std::string name;
        int frame;
    };
    const std::vector<Mark>& labels() const { return labels_; }
    /// The scenes: each begins at its frame and ends before the next one.
    const std::vector<Mark>& scenes() const { return scenes_; }

    /// A frame before the first one counts as the first, a frame after the last one as the last.
    void setCurrentFrame(double frame);
    void advanceTime(double seconds) override;

private:
    struct Key {
        double frame = 1;
        double x = 0;
        double y = 0;
        double scaleX = 1;
        double scaleY = 1;
        double rotation = 0;
        double alpha = 1;
        tween::Ease ease = tween::linear; ///< how the picture moves on its way to this key
    };
    struct Part {
        std::shared_ptr<Image> image;
        std::vector<Key> keys;
    };

    static base::Result<std::shared_ptr<FrameMovie>> read(const pugi::xml_node& root, const std::string& name, const TextureAtlas& atlas);
    static std::vector<Mark> readMarks(const pugi::xml_node& root, const char* kind);
    static Key readKey(const pugi::xml_node& element, const Key& before);
    static void place(const Part& part, double frame);

    double nominalWidth_ = 0;
    double nominalHeight_ = 0;
    double framesPerSecond_ = 0;
    int totalFrames_ = 1;
    double position_ = 1;
    std::vector<Part> parts_;
    std::vector<Mark> labels_;
    std::vector<Mark> scenes_;
};

} // namespace display
