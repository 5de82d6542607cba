#pragma once

#include "social/leaderboard.h"
#include "ui/response_box.h"
#include "widgets/auto_complete.h"

namespace social {

/// Shows a board, scrolled to one of its rows.
class LeaderboardBox : public ui::BaseResponseBox {
public:
    LeaderboardBox(const Leaderboard::Rows& rows, int scrollToOnShow);

protected:
    void templateInitializeHandler() override;

private:
    std::shared_ptr<widgets::List> list_;
    int scrollToOnShow_;
};

/// Asks for the name and the region of a new player. What is known already cannot be changed.
class LeaderboardSubmitResponseBox : public ui::BaseResponseBox {
public:
    LeaderboardSubmitResponseBox(std::string playerName, std::string regionKey);

    const std::string& playerName() const { return playerName_; }
    const std::string& regionKey() const { return regionKey_; }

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
