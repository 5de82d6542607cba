#include "widgets/alert.h"

#include <algorithm>
#include <cmath>

namespace widgets {

Alert::Alert(const std::string& message, const std::string& title, const std::vector<ButtonDescription>& buttons,
    std::shared_ptr<display::Node> icon)
    : message_(std::make_shared<TextRenderer>(message))
    , icon_(std::move(icon))
    , buttons_(std::make_shared<ButtonGroup>(Direction::horizontal))
{
    header().styleNames() = { HEADER };
    header().setTitle(title);
    message_->styleNames().add(MESSAGE);
    message_->setWordWrap(true);
    if (icon_)
        content().addChild(icon_);
    content().addChild(message_);
    setHorizontalScrollPolicy(Policy::off);

    buttons_->styleNames().add(BUTTON_GROUP);
    buttons_->setButtons(buttons);
    const auto harmless = std::ranges::find(buttons, true, &ButtonDescription::isHarmless);
    if (harmless != buttons.end())
        harmless_ = harmless - buttons.begin();
    else if (buttons.size() == 1)
        harmless_ = 0;
    first_ = harmless_;
    if (const auto expected = std::ranges::find(buttons, true, &ButtonDescription::isExpected); expected != buttons.end())
        first_ = expected - buttons.begin();
    buttons_->chosen.always([alert = base::Link<Alert>(this)](std::size_t) {
        if (alert)
            alert->close();
    });
    if (!buttons.empty())
        setFooter(buttons_);
}

Button* Alert::harmlessAnswer() const
{
    return harmless_ ? buttons_->buttons()[*harmless_].get() : nullptr;
}

Button* Alert::firstAnswer() const
{
    return first_ ? buttons_->buttons()[*first_].get() : nullptr;
}

void Alert::close()
{
    const auto kept = weak_from_this().lock();
    if (!parent())
        return;
    removeFromParent();
    closed();
}

base::Point Alert::layOutContent(const Room& room)
{
    const double iconWidth = icon_ ? icon_->width() + gap_ : 0;
    const double most = std::isnan(room.width) ? room.maxWidth : room.width;
    message_->setMaxWidth(most - iconWidth);
    message_->validate();
    base::Point size { iconWidth + message_->width(), message_->height() };
    if (std::isnan(room.width))
        size.x = std::max(size.x, stripWidth());
    const double height = std::max({ size.y, icon_ ? icon_->height() : 0, std::isnan(room.height) ? 0 : room.height });
    if (icon_)
        icon_->setPosition(0, (height - icon_->height()) / 2);
    message_->setPosition(iconWidth, (height - message_->height()) / 2);
    return { size.x, std::max(size.y, icon_ ? icon_->height() : 0) };
}

} // namespace widgets
