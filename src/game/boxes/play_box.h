#pragma once

#include "ui/response_box.h"

namespace boxes {

/// Asks which kind of game the player wants, then opens the box with the levels of that kind.
class PlayBox : public ui::BaseResponseBox {
public:
    /// These events start a game. They are sent through `rules::gameStarts`.
    static constexpr const char* EVENT_START_NORMAL_GAME = "EVENT_START_NORMAL_GAME";
    static constexpr const char* EVENT_START_CHALLENGE_GAME = "EVENT_START_CHALLENGE_GAME";

    explicit PlayBox(const std::string& title = "Game Mode", const ui::DefaultTemplate* prototype = nullptr,
        const std::optional<layout::GUIDesigner>& designer = {});

    widgets::Control* firstChoice() override { return btnLevels_.get(); }

protected:
    void templateInitializeHandler() override;

private:
    std::shared_ptr<widgets::Button> btnLevels_;
    std::shared_ptr<widgets::Button> btnChallenges_;
};

/// Shows what an unknown voice says about the king.
class KingBox : public ui::BaseResponseBox {
public:
    explicit KingBox(const ui::DefaultTemplate* prototype = nullptr, const std::optional<layout::GUIDesigner>& designer = {});

protected:
    void templateInitializeHandler() override;
};

} // namespace boxes
