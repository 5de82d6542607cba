#pragma once

#include "machine/records.h"
#include "motion/effect_juggler.h"
#include "ui/response_box.h"
#include "widgets/text_input.h"

namespace social {

/// A box for a message to the developers. The text is kept until it has been sent.
class FeedbackBox : public ui::BaseResponseBox {
public:
    /// The message is sent to `scriptURL`. If that fails, the player can open `formURL` in the browser.
    FeedbackBox(std::string scriptURL, std::string formURL, const std::string& title = {}, const ui::DefaultTemplate* prototype = nullptr,
        std::optional<layout::GUIDesigner> designer = {});

    /// Whether there is an address for messages.
    static bool isAvailable();
    /// Opens the box. If `online::Deployment` has no script that receives messages, the player is only offered the form in
    /// the browser.
    static void open();

    widgets::Control* firstChoice() override { return txtFeedback_.get(); }

protected:
    void templateInitializeHandler() override;
    void rightButtonTriggerHandler() override;
    void onRemovedFromStage() override;

private:
    void askToClear();
    void saveDraft();
    void setSending(bool value);
    void send();
    static void closeThoseWith(const std::string& text);
    static void tellFailure(const std::string& formURL);

    std::string scriptURL_;
    std::string formURL_;
    std::shared_ptr<widgets::TextInput> txtFeedback_;
    std::shared_ptr<widgets::TextInput> txtContact_;
    machine::BaseRecord<std::string> message_;
    machine::BaseRecord<std::string> mail_;
    bool isSending_ = false;
    /// Makes the label of the button pulse while the message is being sent.
    motion::QueuePropertyJuggler pulse_ { 0.5, { { { display::Property::alpha, 0.4 } }, { { display::Property::alpha, 1 } } } };
};

} // namespace social
