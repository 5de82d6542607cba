#pragma once

#include "display/container.h"

namespace ui {

/// The pictures of a joystick on the screen: a background, a stick that turns about its middle, and on top an anchor, the
/// only part that takes touches.
class BaseJoystick : public display::Container {
public:
    BaseJoystick(std::shared_ptr<display::Node> anchor, std::shared_ptr<display::Node> stick, std::shared_ptr<display::Node> background)
        : anchor_(std::move(anchor))
        , stick_(std::move(stick))
        , background_(std::move(background))
    {
        background_->setTouchable(false);
        stick_->setTouchable(false);
        anchor_->setTouchable(true);
        stick_->setPivot({ stick_->width() / 2, stick_->height() / 2 });
        stick_->setPosition(stick_->pivotX(), stick_->pivotY());
        for (const auto& picture : { background_, stick_, anchor_ })
            addChild(picture);
    }

    display::Node& anchor() const { return *anchor_; }
    display::Node& stick() const { return *stick_; }
    display::Node& background() const { return *background_; }

private:
    std::shared_ptr<display::Node> anchor_;
    std::shared_ptr<display::Node> stick_;
    std::shared_ptr<display::Node> background_;
};

} // namespace ui
