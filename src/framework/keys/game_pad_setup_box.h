#pragma once

#include "base/time.h"
#include "keys/game_input_manager.h"
#include "keys/next_control.h"
#include "text/texts.h"
#include "ui/response_box.h"
#include "widgets/grouped_list.h"

namespace keys {

/// Maps the controls of one game pad: the player taps a row and then moves the control for that row.
class GamePadSetupResponseBox : public ui::BaseResponseBox {
public:
    struct Setting {
        const ui::DefaultTemplate* prototype = nullptr;
        std::optional<layout::GUIDesigner> designer = {};
        std::string title = "Controller Setup";
        std::string confirmButtonLabel = "Save and Exit";
        std::string cancelButtonLabel = text::LOCALE_LABEL_CANCEL;
    };
    GamePadSetupResponseBox(std::string deviceId, const Setting& setting);
    explicit GamePadSetupResponseBox(std::string deviceId)
        : GamePadSetupResponseBox(std::move(deviceId), Setting())
    {
    }

    /// The labels of all rows, in order.
    static std::vector<std::string> lblList();

    void close() override;
    /// Called for Escape. While the box waits for a control, this ends only the waiting.
    void cancel() override;
    widgets::Control* firstChoice() override { return bindings_.front().button.get(); }

protected:
    void templateInitializeHandler() override;
    void rightButtonTriggerHandler() override;

private:
    /// A control that the game knows, and the control of the pad that is mapped to it.
    struct Binding {
        const char* label;
        std::uint32_t code;
        std::string controlId; // empty if there is none
        bool isInverted = false;
        std::shared_ptr<widgets::Button> button; // the button in its row
    };

    void edit(std::size_t index);
    void cancelEdit();
    void changeControl(const machine::GamePadChange& change);
    std::shared_ptr<widgets::Button> makeButton(std::size_t index);

    std::string deviceId_;
    std::vector<Binding> bindings_;
    std::shared_ptr<widgets::GroupedList> list_;
    std::optional<std::size_t> edited_;
    std::optional<NextControl> next_;
};

} // namespace keys
