#include "widgets/toggles.h"

namespace widgets {

ToggleSwitch::ToggleSwitch()
    : Button("OFF")
    , thumb_(std::make_shared<Button>())
{
    setToggle(true);
    setSelectedLabel("ON");
    thumb_->styleNames().add(THUMB);
    thumb_->setHasLabel(false);
    thumb_->setTouchable(false);
    addChild(thumb_);
}

void ToggleSwitch::refresh()
{
    thumb_->setSelected(isSelected());
    thumb_->setEnabled(isEnabled());
    Button::refresh();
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
