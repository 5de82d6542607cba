#include "app/game_screen.h"

#include "social/social_manager.h"
#include "ui/default_theme.h"
#include "ui/gui_factories.h"

#include <stdexcept>

namespace app {

GameScreen::GameScreen(const std::string& name)
    : BaseScreen(name)
{
}

GameScreen::~GameScreen() = default;

void GameScreen::setScript(ScriptPointer script)
{
    if (script_)
        throw std::logic_error("Need clear script in the game screen first.");
    script_ = std::move(script);
    addChild(script_->sharedScreen());
    // The level wants to leave in the middle of one of its steps: it goes after the frame.
    exited_ = script_->gameExited.connect([this] {
        closing_ = tween::mainJuggler().call(0, [this] { dispatch("close"); });
    });
    failed_ = script_->loadingFailed.connect(
        [](const std::string& reason) { ui::createAlertOnIssue("This level cannot be loaded.\n" + reason); });
}

void GameScreen::onAddedToStage()
{
    ui::DefaultTheme::currentTheme().currentBackground()->setVisible(false); // the level covers it
    BaseScreen::onAddedToStage();
    script_->load();
}

void GameScreen::onRemovedFromStage()
{
    BaseScreen::onRemovedFromStage();
    ui::DefaultTheme::currentTheme().currentBackground()->setVisible(true);
    removeAllPopUps();
    removeChild(script_->screen());
    script_.reset();
}

GameMenuScreen::GameMenuScreen(const std::string& name, ScriptFactory createScript)
    : GameScreen(name)
    , createScript_(std::move(createScript))
{
}

void GameMenuScreen::onAddedToStage()
{
    setScript(createScript_());
    GameScreen::onAddedToStage();
    if (social::SocialManager* ratings = social::SocialManager::current())
        ratings->remindRateUs(3, 1);
}

void GameMenuScreen::onRemovedFromStage()
{
    if (social::SocialManager* ratings = social::SocialManager::current())
        ratings->forgetReminder();
    GameScreen::onRemovedFromStage();
}

} // namespace app
