/*
 * Builds a switch from a toggling button and a second button as its thumb, which mirrors the state
 * and leaves touches to the switch.
 */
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
    // With a width of 100, a thumb of 40 and a label of 20, x is 60 when off and 20 when on.
    if (TextRenderer* label = labelRenderer()) // centred in the room beside the thumb
        label->setX((width() - label->width() + (isSelected() ? -size.x : size.x)) / 2);
}

} // namespace widgets
