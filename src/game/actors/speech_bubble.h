#pragma once

#include "tween/timeline.h"
#include "widgets/button.h"

#include <functional>
#include <span>
#include <string>
#include <vector>

namespace display {
class TextureClip;
}
namespace widgets {
class Callout;
}

namespace actors {

class LevelObject;

/// What somebody says while the knight stands by: one of his lines, perhaps with moving pictures and buttons.
class SpeechBubble {
public:
    enum class Hint {
        none,
        pressJump
    };
    /// Pictures that follow one another, and what lies over all of them.
    struct Strip {
        std::vector<std::shared_ptr<const display::Texture>> pictures = {};
        std::shared_ptr<display::Node> over = {};
    };
    struct Setting {
        /// Asked for whenever the bubble opens; empty: it only speaks.
        std::function<Strip()> strip = {};
        double framesPerSecond = 1;
        std::vector<std::shared_ptr<widgets::Button>> buttons = {};
        Hint hint = Hint::pressJump;
        /// The part of the owner's height that is empty, above what is seen of him.
        double emptyTop = 0;
    };

    explicit SpeechBubble(LevelObject& owner, Hint hint = Hint::pressJump);
    SpeechBubble(LevelObject& owner, Setting setting);
    ~SpeechBubble();

    /// Told in every step in which the knight is there.
    void speak(std::span<const std::string> lines);
    /// In every step of its owner: nobody is there any more, so it fades.
    void update();
    /// Gone at once.
    void close();

private:
    std::shared_ptr<display::Node> makeContent(const std::string& line);
    std::shared_ptr<display::Node> makeStrip();
    std::shared_ptr<display::Node> makeHint();

    LevelObject& owner_;
    Setting setting_;
    std::shared_ptr<display::TextureClip> clip_;
    std::shared_ptr<widgets::Callout> callout_;
    tween::Timeline fade_;
    bool isTouched_ = false;
    bool isClosing_ = false;
};

} // namespace actors
