#pragma once

#include "widgets/button.h"

namespace widgets {

/// A box to tick, with a label.
class Check : public Button {
public:
    explicit Check(std::string label = {})
        : Button(std::move(label))
    {
        setToggle(true);
    }

    std::type_index styleClass() const override { return typeid(Check); }
};

/// One of several choices: a tap selects it, and another tap does not deselect it.
class Radio : public Button {
public:
    using Button::Button;

    std::type_index styleClass() const override { return typeid(Radio); }
    void trigger() override
    {
        triggered();
        setSelected(true);
    }
};

/// One of the tabs at the top of a page.
class Tab : public Radio {
public:
    using Radio::Radio;

    std::type_index styleClass() const override { return typeid(Tab); }
};

/// A switch whose thumb lies at the left end when it is off, and at the right end when it is on.
class ToggleSwitch : public Button {
public:
    /// The style name of its thumb.
    static constexpr const char* THUMB = "toggle-switch-thumb";

    ToggleSwitch();

    std::type_index styleClass() const override { return typeid(ToggleSwitch); }

protected:
    void refresh() override;

private:
    std::shared_ptr<Button> thumb_;
};

} // namespace widgets
