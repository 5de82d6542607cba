#include "app/game_menu_screen.h"

#include "social/social_manager.h"

namespace app {

void GameMenuScreen::onAddedToStage()
{
    GameScreen::onAddedToStage();
    social::SocialManager::CURRENT_MANAGER().remindRateUs(3, 1);
    // Once the knight can jump, the reminder's box would take the jump key as an answer.
    script()->gameStarted.always([] { social::SocialManager::CURRENT_MANAGER().forgetReminder(); });
}

void GameMenuScreen::onRemovedFromStage()
{
    social::SocialManager::CURRENT_MANAGER().forgetReminder();
    GameScreen::onRemovedFromStage();
}

} // namespace app
