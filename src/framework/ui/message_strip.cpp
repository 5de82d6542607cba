#include "ui/message_strip.h"

#include "display/stage.h"
#include "ui/gui_factories.h"
#include "widgets/pop_ups.h"

namespace ui {

using display::Property;

namespace {
    constexpr double SECONDS_TO_READ = 5;
    constexpr double MARGIN = 4;
} // namespace

void MessageStrip::show(const std::string& text, std::function<void()> onGone)
{
    close();
    const display::Stage& stage = display::Stage::current();
    const auto shown = createGUIRenderer(text, style_);
    shown->setWordWrap(true);
    const auto background = createQuad(0x222222, 0.6);
    const auto strip = std::make_shared<display::Container>();
    strip->addChild(background);
    strip->addChild(shown);
    shown->setWidth(stage.width() - 2 * MARGIN);
    shown->setPosition(MARGIN, MARGIN);
    const double height = widgets::measure(*shown).y + 2 * MARGIN;
    background->setWidth(stage.width());
    background->setHeight(height);

    message_ = std::make_shared<motion::TweenMessage>();
    message_->setTouchable(false);
    message_->fromTweenInfo = { { { Property::y, stage.height() * 0.75 }, { Property::alpha, 0 } } };
    message_->toTweenInfo = { { { Property::y, stage.height() - height }, { Property::alpha, 1 } }, tween::bounceOut };
    widgets::PopUps::current().layer().addChild(message_);
    message_->showCustom({ strip }, 0.25, { .delayRemove = SECONDS_TO_READ, .onComplete = std::move(onGone) });
}

void MessageStrip::close()
{
    if (message_)
        message_->removeFromParent();
    message_.reset();
}

} // namespace ui
