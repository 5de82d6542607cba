#pragma once

#include "social/leaderboard.h"
#include "social/player_entry.h"
#include "text/texts.h"
#include "ui/content_box.h"
#include "widgets/auto_complete.h"

namespace social {

/// Shows the rows of a board.
class LeaderboardBox : public ui::ContentBox {
public:
    explicit LeaderboardBox(std::shared_ptr<const Leaderboard::Rows> rows, const ui::DefaultTemplate* prototype = nullptr,
        std::optional<layout::GUIDesigner> designer = {});

    /// The row to which the next `show` scrolls; -1 for none.
    int scrollToOnShow() const { return scrollToOnShow_; }
    void setScrollToOnShow(int value) { scrollToOnShow_ = value; }
    /// The height of a row.
    double irHeight() const { return irHeight_; }
    void setIrHeight(double value) { irHeight_ = value; }

    bool show(widgets::Modal modal = widgets::Modal::yes, widgets::PopUps::OverlayFactory overlay = {}) override;

protected:
    void templateInitializeHandler() override;

private:
    widgets::List& list() { return static_cast<widgets::List&>(content()); }
    std::shared_ptr<widgets::ItemRenderer> makeRow() const;

    std::shared_ptr<const Leaderboard::Rows> rows_;
    int scrollToOnShow_ = -1;
    double irHeight_ = 23.5;
};

/// Asks a new player for his name and region. What is known already can't be changed.
class LeaderboardSubmitResponseBox : public ui::BaseResponseBox {
public:
    struct Setting {
        std::string title = text::LOCALE_TITLE_SUBMIT_SCORE;
        std::string regionKey = {}; // if it is empty, the player is asked
        std::string playerName = {};
        std::size_t maxChars = PlayerEntry::MAX_CHARS;
        const ui::DefaultTemplate* prototype = nullptr;
        std::optional<layout::GUIDesigner> designer = {};
    };
    explicit LeaderboardSubmitResponseBox(Setting setting);

    const std::string& playerName() const { return playerName_; }
    const std::string& regionKey() const { return regionKey_; }
    widgets::Control* firstChoice() override { return inputName_.get(); }

protected:
    void templateInitializeHandler() override;
    void rightButtonTriggerHandler() override;

private:
    std::string playerName_;
    std::string regionKey_;
    std::shared_ptr<widgets::TextInput> inputName_;
    std::shared_ptr<widgets::AutoComplete> inputCountry_;
};

} // namespace social
