#pragma once

#include "widgets/button.h"
#include "widgets/layout_group.h"

namespace widgets {

/// One button of a group.
struct ButtonDescription {
    std::string label;
    std::function<void()> triggered = {};
    /// Whether the button changes nothing, such as "Cancel". In an alert, Escape chooses it.
    bool isHarmless = false;
    std::string styleName = {};
    /// Whether most players want this button. In an alert it has the focus at first, instead of the harmless one.
    bool isExpected = false;
};

/// Buttons made from descriptions, in one row or column.
class ButtonGroup : public LayoutGroup {
public:
    /// The default style name of the buttons.
    static constexpr const char* BUTTON = "button-group-button";

    explicit ButtonGroup(Direction direction = Direction::vertical);

    std::type_index styleClass() const override { return typeid(ButtonGroup); }

    void setButtons(const std::vector<ButtonDescription>& value);
    /// Sets the style name that new buttons get when the group is laid out.
    void setButtonStyleName(std::string value) { buttonStyleName_ = std::move(value); }
    const std::vector<std::shared_ptr<Button>>& buttons() const { return buttons_; }

    LinearLayout& row() { return *row_; }

    /// Emitted with the index of a tapped button, after its `triggered` function was called.
    base::Signal<std::size_t> chosen;

protected:
    void refresh() override;

private:
    std::shared_ptr<LinearLayout> row_;
    std::vector<std::shared_ptr<Button>> buttons_;
    std::string buttonStyleName_ = BUTTON;
};

} // namespace widgets
