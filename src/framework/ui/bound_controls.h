#pragma once

#include "ui/gui_factories.h"
#include "values/binders.h"

namespace ui {

// New controls that show a property. They are looked after by whoever puts them on a screen.

inline std::shared_ptr<widgets::TextRenderer> createLabelBinder(values::BaseProperty& target)
{
    auto label = createGUIRenderer();
    values::TextBinder::createLabelBinder(target, *label);
    return label;
}

inline std::shared_ptr<widgets::Button> createButtonBinder(values::BaseProperty& target)
{
    auto button = createGUIButton({ .label = " " }); // with room for a text
    values::TextBinder::createButtonBinder(target, *button);
    return button;
}

} // namespace ui
