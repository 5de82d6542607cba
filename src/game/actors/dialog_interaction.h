#pragma once

#include "rules/level.h"
#include "space/interaction.h"
#include "tween/timeline.h"
#include "widgets/button.h"

#include <functional>
#include <span>
#include <string>
#include <vector>

namespace display {
class TextureClip;
}
namespace level {
class SimpleGameObject;
}
namespace widgets {
class Callout;
}

namespace actors {

/// Lets a character, a chest or a sign speak. While the knight touches the owner, a bubble shows one of the owner's lines,
/// perhaps with moving pictures and buttons.
class DialogInteraction : public space::BaseInteraction {
public:
    enum class Hint {
        none,
        pressJump
    };
    /// Pictures that follow one another, and a node that lies over all of them.
    struct Strip {
        std::vector<std::shared_ptr<const display::Texture>> pictures = {};
        std::shared_ptr<display::Node> over = {};
    };
    struct Setting {
        /// Makes the pictures whenever the bubble opens. Without this function there are none.
        std::function<Strip()> strip = {};
        double framesPerSecond = 1;
        std::vector<std::shared_ptr<widgets::Button>> buttons = {};
        /// A player who uses keys or a pad can't reach the buttons. His answer key calls this instead.
        std::function<void()> onAnswer = {};
        Hint hint = Hint::pressJump;
    };

    explicit DialogInteraction(rules::ILevel& level, Hint hint = Hint::pressJump);
    DialogInteraction(rules::ILevel& level, Setting setting);
    ~DialogInteraction() override;

    /// Called in every step of the touch. The bubble stands above the collider. `offsetProportionY` lowers it by that share
    /// of the collider's height.
    void perform(std::span<const std::string> dialogs, level::SimpleGameObject& object, const space::RectCollider& collider,
        double offsetProportionY = 0);
    /// Called in every step of the object. When nobody touches it any more, the bubble fades.
    void update();
    /// Closes the bubble at once.
    void close();

private:
    std::shared_ptr<display::Node> makeContent(const std::string& line);
    std::shared_ptr<display::Node> makeStrip();
    std::shared_ptr<display::Node> makeHint();

    rules::ILevel& level_;
    Setting setting_;
    std::shared_ptr<display::TextureClip> clip_;
    std::shared_ptr<widgets::Callout> callout_;
    tween::Timeline fade_;
    bool isTouched_ = false;
    bool isClosing_ = false;
};

} // namespace actors
