#pragma once

#include "ui/response_box.h"

namespace boxes {

/// Asks which kind of game the player wants, lets him choose a level of it and starts it.
class PlayBox : public ui::BaseResponseBox {
public:
    /// The root world is told these events when the chosen box has gone.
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

/// The box with what the king has to say.
class KingBox : public ui::BaseResponseBox {
public:
    explicit KingBox(const ui::DefaultTemplate* prototype = nullptr, const std::optional<layout::GUIDesigner>& designer = {});

protected:
    void templateInitializeHandler() override;
};

} // namespace boxes
