#include "app/game_menu_screen.h"

#include "social/social_manager.h"

namespace app {

void GameMenuScreen::onAddedToStage()
{
    GameScreen::onAddedToStage();
    social::SocialManager::CURRENT_MANAGER().remindRateUs(3, 1);
    // The rating box must not open during play: on a game pad, the button for jumping would answer it.
    script()->gameStarted.always([] { social::SocialManager::CURRENT_MANAGER().forgetReminder(); });
}

void GameMenuScreen::onRemovedFromStage()
{
    social::SocialManager::CURRENT_MANAGER().forgetReminder();
    GameScreen::onRemovedFromStage();
}

} // namespace app
