/*
 * Collects a message and a contact address, sends them to a script and keeps the draft in a stored
 * record until that succeeds. The right button saves the draft, checks both fields and calls send,
 * whose reply handler works even after the box has gone. On success the handler clears the stored
 * draft and closes the boxes that still hold the text; on failure it offers the browser form, if
 * there is one. The set of texts on their way is shared by all boxes, so a reopened box cannot
 * send the same message twice.
 */
#include "social/feedback_box.h"

#include "base/text.h"
#include "machine/desktop.h"
#include "machine/device.h"
#include "machine/http.h"
#include "online/deployment.h"
#include "online/params.h"
#include "text/fonts_manager.h"
#include "text/locale_manager.h"
#include "ui/announcements.h"
#include "ui/default_theme.h"
#include "ui/gui_factories.h"

#include <set>

namespace social {

using base::Border;
using machine::DeviceUtils;

namespace {

    constexpr const char* RECORD_NAME = "LAST_FEEDBACK";
    constexpr double ITEM_HEIGHT = 30;

    /// The messages that are being sent. They are kept here so that no other box sends the same text again.
    std::set<std::string>& sentLetters()
    {
        static std::set<std::string> letters;
        return letters;
    }

} // namespace

FeedbackBox::FeedbackBox(std::string scriptURL, std::string formURL, const std::string& title, const ui::DefaultTemplate* prototype,
    std::optional<layout::GUIDesigner> designer)
    : BaseResponseBox(prototype, std::move(designer))
    , scriptURL_(std::move(scriptURL))
    , formURL_(std::move(formURL))
    , txtFeedback_(std::make_shared<widgets::TextInput>(widgets::TextInput::Lines::many))
    , txtContact_(std::make_shared<widgets::TextInput>())
    , message_(RECORD_NAME, "message", "")
    , mail_(RECORD_NAME, "mail", "")
{
    // The box cannot work without a script address; open checks for one before it makes a box.
    if (scriptURL_.empty())
        throw std::invalid_argument("a letter needs an address");
    // Both fields start with the saved draft, so a box that was closed early continues where the
    // player stopped.
    txtFeedback_->setText(message_.value());
    txtContact_->setText(mail_.value());
    txtContact_->setRestrict("0-9a-zA-Z_.+-@(),");
    txtContact_->setPrompt("(" + text::convertLanguage("For follow up when necessary") + ")");
    frame().setContentResize(layout::Insets { 0, -25, 0, 5 });
    frame()
        .setTitle(base::textOr(title, "Contact Us"))
        .setResponses({ leftResponse(text::LOCALE_LABEL_BACK),
            rightResponse(text::LOCALE_LABEL_SUBMIT) });
}

// One of the two addresses is enough, because open can fall back to the form.
bool FeedbackBox::isAvailable()
{
    const online::Deployment& deployment = online::Deployment::current();
    return !deployment.FEEDBACK_SCRIPT.empty() || !deployment.FEEDBACK_FORM_URL.empty();
}

void FeedbackBox::open()
{
    const online::Deployment& deployment = online::Deployment::current();
    const std::string script = online::Deployment::script(deployment.FEEDBACK_SCRIPT);
    if (script.empty())
        tellFailure(deployment.FEEDBACK_FORM_URL);
    else
        std::make_shared<FeedbackBox>(script, deployment.FEEDBACK_FORM_URL)->show();
}

void FeedbackBox::templateInitializeHandler()
{
    // The message field gets the height that the three fixed rows leave: 300 gives 300 - 3 * 30 =
    // 210.
    frame().designer().buildStructure({ { ITEM_HEIGHT, { { "lblFeedback" } } }, { layout::SHARE, { { "txtFeedback" } } },
                                          { ITEM_HEIGHT, { { "lblContent" } } }, { ITEM_HEIGHT, { { "txtContent" } } } },
        { layout::Highlight::CONTENT });
    frame().addChildWithAlign(
        ui::createGUIRenderer("Message:", text::FontsManager::NORMAL_TEXT_FORMAT_LEFT), { "lblFeedback" }, Border::BOTTOM_LEFT);
    frame().addChildWithAlign(
        ui::createGUIRenderer("Email Address:", text::FontsManager::NORMAL_TEXT_FORMAT_LEFT), { "lblContent" }, Border::BOTTOM_LEFT);
    // The pulse can stop at any alpha between 0.4 and 1, so the label is made opaque again when it
    // ends.
    pulse_.onPurgeFunc = [](display::Node& label) { label.setAlpha(1); };
    frame().juggler().add(pulse_);
    addChildWithResize(txtFeedback_, { "txtFeedback" });
    addChildWithResize(txtContact_, { "txtContent" });
    const auto clear = ui::createGUIButton({ .icon = ui::createImage(ui::DefaultTheme::current().texture("cross"), 0.5),
        .style = { ui::DefaultTheme::TRANSPARENT_SKIN },
        .triggeredFunc = [this] { askToClear(); } });
    clear->setSize(50, 50);
    widgets::Padding padding = txtFeedback_->padding();
    padding.right = 36; // the text ends before the cross
    txtFeedback_->setPadding(padding);
    frame().addChildWithAlign(clear, { "txtFeedback" }, Border::BOTTOM_RIGHT);
}

void FeedbackBox::askToClear()
{
    ui::createAlert(text::convertLanguage("This will clear the text you have typed.") + "\n"
            + text::convertLanguage(text::LOCALE_WORD_ASK_CONTINUE),
        text::LOCALE_ALERT_TITLE_WARNING,
        { { text::LOCALE_LABEL_NO }, { text::LOCALE_LABEL_YES, [field = txtFeedback_] { field->setText(""); } } });
}

void FeedbackBox::saveDraft()
{
    message_.setValue(txtFeedback_->text());
    mail_.setValue(txtContact_->text());
}

// Saves the draft however the box is closed, not just by its buttons.
void FeedbackBox::onRemovedFromStage()
{
    saveDraft();
    BaseResponseBox::onRemovedFromStage();
}

void FeedbackBox::rightButtonTriggerHandler()
{
    // Two checks are needed: isSending_ blocks this box even if its text has been edited since,
    // and the shared set blocks another box that holds the same text.
    if (isSending_ || sentLetters().contains(txtFeedback_->text())) {
        ui::createAlertWithBack(text::LOCALE_MESSAGE_PROCESSING, text::LOCALE_TITLE_WAIT);
        return;
    }
    // The draft is saved before the fields are checked, so an incomplete one is kept too.
    saveDraft();
    if (txtFeedback_->text().empty()) {
        ui::askToFill(txtFeedback_, "Please fill in your message.");
    } else if (txtContact_->text().empty()) {
        ui::askToFill(txtContact_,
            text::convertLanguage("Please fill in your email address.") + "\n(" + text::convertLanguage("Will NOT use for promotion") + ")");
    } else {
        send();
    }
}

// Switches the flag, the label and the pulse together, so that they agree. Passing null as the
// target leaves the pulse with no label to act on.
void FeedbackBox::setSending(bool value)
{
    isSending_ = value;
    widgets::Button& button = *frame().respRight();
    button.setLabel(text::convertLanguage(value ? text::LOCALE_MESSAGE_PROCESSING : text::LOCALE_LABEL_SUBMIT));
    pulse_.setTarget(value ? button.labelRenderer() : nullptr);
}

void FeedbackBox::send()
{
    // The text is copied, because the player can edit the field before the reply comes and the
    // handler must know what was really sent.
    const std::string text = txtFeedback_->text();
    online::Url url(scriptURL_);
    url.addParam("name", DeviceUtils::appID() + " " + DeviceUtils::appVersion());
    url.addParam(
        "deviceType", std::to_string(DeviceUtils::deviceType()) + " (" + DeviceUtils::resolution() + ", " + DeviceUtils::language() + ")");
    url.addParam("comment", text);
    url.addParam("contact", txtContact_->text());
    setSending(true);
    sentLetters().insert(text);
    // The message is sent even if the box is closed meanwhile, and the player still sees the result.
    machine::http()
        .send({ .url = url.toString() },
            [link = base::Link<FeedbackBox>(this), text, formURL = formURL_](const machine::HttpReply& reply) {
                // The text is released on success and failure alike; otherwise a failed message
                // could not be sent again.
                sentLetters().erase(text);
                if (link)
                    link->setSending(false);
                if (!reply.isComplete())
                    return ui::Announcements::answer([formURL] { tellFailure(formURL); });
                machine::BaseRecord<std::string> draft(RECORD_NAME, "message", "");
                // The stored draft is cleared only if it is still the text that was sent. If
                // "Hello" was sent and the draft has since become "Hello again", the new draft
                // stays.
                if (draft.value() == text)
                    draft.setValue("");
                ui::Announcements::answer([] { ui::createAlertWithBack("Thanks for your feedback!", text::LOCALE_TITLE_COMPLETED); });
                closeThoseWith(text);
            })
        .keep();
}

/// Closes the boxes that still contain the text that was sent. A box whose text has changed since then stays open.
void FeedbackBox::closeThoseWith(const std::string& text)
{
    for (const auto& popUp : widgets::PopUps::current().all()) {
        auto* box = dynamic_cast<FeedbackBox*>(popUp.get());
        if (!box || box->txtFeedback_->text() != text)
            continue;
        // The field is emptied first, because removing the box from the stage saves its text, and
        // the message just sent would return as a draft.
        box->txtFeedback_->setText("");
        // The base version is called by name, since this class's own handler would find the empty
        // field and ask the player to fill it in.
        box->BaseResponseBox::rightButtonTriggerHandler();
    }
}

// Static, so that it can run without a box: from open when there is no script, and from the reply
// handler after the box has gone.
void FeedbackBox::tellFailure(const std::string& formURL)
{
    using text::convertLanguage;
    std::string message = convertLanguage(text::LOCALE_MESSAGE_ON_UNABLE_TO_SEND) + " " + convertLanguage(text::LOCALE_MESSAGE_ON_NO_INTERNET)
        + " " + convertLanguage(text::LOCALE_MESSAGE_ON_TRY_LATER);
    std::vector<widgets::ButtonDescription> answers { { text::LOCALE_LABEL_BACK } };
    if (!formURL.empty()) {
        message += " " + convertLanguage("Or fill the form via browser.");
        // The browser button goes before the Back button. Without a form address, Back is the only
        // answer.
        answers.insert(answers.begin(), { "Via browser", [formURL] { machine::openExternal(formURL); } });
    }
    ui::createAlertOnIssue(message, {}, std::move(answers));
}

} // namespace social
