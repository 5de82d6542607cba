#include "ui/message_strip.h"

#include "display/node_number.h"
#include "display/stage.h"
#include "ui/gui_factories.h"
#include "widgets/pop_ups.h"

namespace ui {

using display::Property;

namespace {
    constexpr double SECONDS_TO_READ = 5;
    constexpr double MARGIN = 4;
} // namespace

void MessageStrip::show(const std::string& text)
{
    close();
    const display::Stage& stage = display::Stage::current();
    const auto shown = createGUIRenderer(text, style_);
    shown->setWordWrap(true);
    strip_ = std::make_shared<display::Container>();
    strip_->setTouchable(false);
    widgets::PopUps::current().layer().addChild(strip_);
    const auto background = createQuad(0x222222, 0.6);
    strip_->addChild(background);
    strip_->addChild(shown);
    shown->setWidth(stage.width() - 2 * MARGIN);
    shown->setPosition(MARGIN, MARGIN);
    const double height = widgets::measure(*shown).y + 2 * MARGIN;
    background->setWidth(stage.width());
    background->setHeight(height);

    coming_ = tween::play({ .duration = 0.25,
                              .changes = { { display::number(*strip_, Property::y), stage.height() - height, stage.height() * 0.75 },
                                  { display::number(*strip_, Property::alpha), 1, 0 } },
                              .ease = tween::bounceOut },
        tween::mainJuggler());
    leaving_ = tween::mainJuggler().call(SECONDS_TO_READ, [this] { close(); });
}

void MessageStrip::close()
{
    coming_.stop();
    leaving_.stop();
    if (strip_)
        strip_->removeFromParent();
    strip_.reset();
}

} // namespace ui
