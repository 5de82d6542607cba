#include "widgets/toggles.h"

namespace widgets {

ToggleSwitch::ToggleSwitch()
    : Button("OFF")
{
    setToggle(true);
    setSelectedLabel("ON");
}

void ToggleSwitch::setThumbSkin(std::shared_ptr<display::Node> value)
{
    if (value)
        value->setTouchable(false);
    replacePart(thumb_, std::move(value));
    invalidate();
}

void ToggleSwitch::refresh()
{
    Button::refresh();
    if (!thumb_)
        return;
    const base::Point size = measure(*thumb_);
    thumb_->setPosition(isSelected() ? width() - size.x : 0, (height() - size.y) / 2);
    if (TextRenderer* label = labelRenderer()) // in the room that the thumb leaves
        label->setX((width() - label->width() + (isSelected() ? -size.x : size.x)) / 2);
}

void ToggleGroup::add(std::shared_ptr<Button> button)
{
    const std::size_t index = buttons_.size();
    button->setSelected(index == selectedIndex_);
    listening_.push_back(button->changed.connect([this, index] {
        if (buttons_[index]->isSelected())
            setSelectedIndex(index);
    }));
    buttons_.push_back(std::move(button));
}

void ToggleGroup::setSelectedIndex(std::size_t value)
{
    if (value == selectedIndex_)
        return;
    selectedIndex_ = value;
    for (std::size_t i = 0; i < buttons_.size(); ++i)
        buttons_[i]->setSelected(i == value);
    changed();
}

} // namespace widgets
