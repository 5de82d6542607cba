#pragma once

#include "widgets/button_group.h"
#include "widgets/panel.h"
#include "widgets/pop_ups.h"

namespace widgets {

/// A message that waits for an answer. Each of its buttons closes it. Without buttons, its owner must close it.
class Alert : public Panel, public Closable {
public:
    /// The style names of its parts.
    static constexpr const char* HEADER = "alert-header";
    static constexpr const char* MESSAGE = "alert-message";
    static constexpr const char* BUTTON_GROUP = "alert-button-group";

    Alert(const std::string& message, const std::string& title, const std::vector<ButtonDescription>& buttons = {},
        std::shared_ptr<display::Node> icon = {});

    std::type_index styleClass() const override { return typeid(Alert); }

    const std::string& message() const { return message_->text(); }
    ButtonGroup& buttons() { return *buttons_; }
    /// The answer that changes nothing, or else the only answer; null if there is neither.
    Button* harmlessAnswer() const;
    /// The answer that has the focus at first when the player uses keys.
    Button* firstAnswer() const;
    /// The distance between icon and message.
    double gap() const { return gap_; }
    void setGap(double value) { change(gap_, value); }

    void close() override;
    /// Emitted by `close`, after the alert has left the stage.
    base::Signal<> closed;

protected:
    base::Point layOutContent(const Room& room) override;

private:
    std::shared_ptr<TextRenderer> message_;
    std::shared_ptr<display::Node> icon_;
    std::shared_ptr<ButtonGroup> buttons_;
    std::optional<std::size_t> harmless_;
    std::optional<std::size_t> first_;
    double gap_ = 0;
};

} // namespace widgets
