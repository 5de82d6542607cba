#pragma once

#include "level/game_screen.h"

namespace app {

/// The screen of the castle, in which the player chooses what to do.
class GameMenuScreen : public level::GameScreen {
public:
    using GameScreen::GameScreen;

protected:
    void onAddedToStage() override;
    void onRemovedFromStage() override;
};

} // namespace app
