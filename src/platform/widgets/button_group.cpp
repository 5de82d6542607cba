/*
 * Turns descriptions into buttons that stay outside the display tree until the next refresh adds
 * them, and passes a tap first to the description's function and then to `chosen`, with the
 * button's index.
 */
#include "widgets/button_group.h"

namespace widgets {

ButtonGroup::ButtonGroup(Direction direction)
    : row_(std::make_shared<LinearLayout>(direction))
{
    row_->horizontalAlign = HorizontalAlign::justify;
    setLayout(row_);
}

void ButtonGroup::setButtons(const std::vector<ButtonDescription>& value)
{
    for (const auto& button : buttons_)
        removeChild(*button);
    buttons_.clear();
    for (std::size_t i = 0; i < value.size(); ++i) {
        const auto button = std::make_shared<Button>(value[i].label);
        button->styleNames().add(value[i].styleName);
        button->triggered.always([this, i, triggered = value[i].triggered] {
            const auto keep = weak_from_this().lock(); // a listener may remove the group
            if (triggered)
                triggered();
            chosen(i);
        });
        buttons_.push_back(button);
    }
    invalidate();
}

void ButtonGroup::refresh()
{
    for (const auto& button : buttons_) { // added only now, because the theme may have changed their style name
        // A button with a parent was added by an earlier refresh, so a changed style name reaches
        // only buttons that are added later.
        if (button->parent())
            continue;
        button->styleNames().add(buttonStyleName_);
        addChild(button);
    }
    LayoutGroup::refresh();
}

} // namespace widgets
