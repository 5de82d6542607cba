#pragma once

#include "widgets/button.h"
#include "widgets/layout_group.h"

namespace widgets {

/// One button of a group.
struct ButtonDescription {
    std::string label;
    std::function<void()> triggered = {};
    /// This answer changes nothing. Escape gives it.
    bool isHarmless = false;
    std::string styleName = {};
    /// Most players want this answer. Keys begin on it instead of the harmless one.
    bool isExpected = false;
};

/// Buttons made from descriptions, in one row or column.
class ButtonGroup : public LayoutGroup {
public:
    /// The style name that its buttons get unless told otherwise.
    static constexpr const char* BUTTON = "button-group-button";

    explicit ButtonGroup(Direction direction = Direction::vertical);

    std::type_index styleClass() const override { return typeid(ButtonGroup); }

    void setButtons(const std::vector<ButtonDescription>& value);
    /// The style name that the buttons get when the group comes onto the stage.
    void setButtonStyleName(std::string value) { buttonStyleName_ = std::move(value); }
    const std::vector<std::shared_ptr<Button>>& buttons() const { return buttons_; }

    LinearLayout& row() { return *row_; }

    /// Told when a button was tapped, after what its description asks for was done.
    base::Signal<std::size_t> chosen;

protected:
    void refresh() override;

private:
    std::shared_ptr<LinearLayout> row_;
    std::vector<std::shared_ptr<Button>> buttons_;
    std::string buttonStyleName_ = BUTTON;
};

} // namespace widgets
