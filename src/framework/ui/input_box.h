#pragma once

#include "ui/response_box.h"
#include "widgets/text_input.h"

namespace ui {

/// Asks for one line of text.
class InputBox : public BaseResponseBox {
public:
    enum class PasteButton {
        no,
        yes
    };
    struct Setting {
        std::string title = {}; // texts that are left empty get default values
        std::string prompt = {};
        std::string confirmLabel = {};
        std::string cancelLabel = {};
        PasteButton pasteButton = PasteButton::no;
        const DefaultTemplate* prototype = nullptr;
        std::optional<layout::GUIDesigner> designer = {};
    };
    InputBox()
        : InputBox(Setting {})
    {
    }
    explicit InputBox(const Setting& setting);

    widgets::TextInput& textInput() { return *textInput_; }
    /// The paste button; null unless the setting asks for one.
    widgets::Button* btnPaste() const { return btnPaste_.get(); }
    widgets::Control* firstChoice() override { return textInput_.get(); }
    /// The confirmed text; `nullopt` before the player has confirmed.
    const std::optional<std::string>& message() const { return message_; }
    bool isConfirmed() const { return isRightButtonTriggered(); }

    bool show(widgets::Modal modal = widgets::Modal::yes, widgets::PopUps::OverlayFactory overlay = {}) override;

protected:
    void templateInitializeHandler() override;
    void rightButtonTriggerHandler() override;

    const std::shared_ptr<widgets::TextInput>& field() const { return textInput_; }

private:
    std::shared_ptr<widgets::TextInput> textInput_;
    std::shared_ptr<widgets::Button> btnPaste_;
    std::optional<std::string> message_;
    base::Connection focusing_;
};

/// One line of a list of scores.
struct ScoreRow {
    std::string rank = {}; // empty or "0" if no rank is shown
    std::string name = {};
    std::string score = {};

    std::string label() const { return rank.empty() || rank == "0" ? name : rank + ". " + name; }
};

/// Asks for the player's name for a new score, below a list of existing scores.
class ScoreSubmissionBox : public InputBox {
public:
    ScoreSubmissionBox(Setting setting, const std::vector<ScoreRow>& scoreData);

    /// The text in the field, confirmed or not.
    std::string submitName() { return textInput().text(); }

protected:
    void templateInitializeHandler() override;

private:
    std::shared_ptr<widgets::List> list_;
};

/// Lets the player choose one of several leaderboards.
class LeaderboardListBox : public BaseResponseBox {
public:
    struct Leaderboard {
        std::string name;
        std::string id;
        bool isDescending = true;
        int numRecords = 100;
    };
    explicit LeaderboardListBox(const std::vector<Leaderboard>& leaderboards, const std::string& title = {},
        const std::string& confirmLabel = {}, const std::string& cancelLabel = {}, const DefaultTemplate* prototype = nullptr,
        std::optional<layout::GUIDesigner> designer = {});

    /// The id of the chosen leaderboard, or else of the first one; empty if there are none.
    std::string selectedLeaderboardID();

protected:
    void templateInitializeHandler() override;

private:
    std::shared_ptr<widgets::List> list_;
    std::vector<std::string> ids_;
};

} // namespace ui
