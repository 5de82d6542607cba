#include "app/game_screen.h"

#include "social/social_manager.h"
#include "ui/default_theme.h"
#include "ui/gui_factories.h"

namespace app {

GameScreen::GameScreen(const std::string& name, ScriptFactory createScript)
    : BaseScreen(name)
    , createScript_(std::move(createScript))
{
}

GameScreen::~GameScreen() = default;

void GameScreen::onAddedToStage()
{
    ui::DefaultTheme::currentTheme().currentBackground()->setVisible(false); // the level covers it
    script_ = createScript_();
    addChild(script_->sharedScreen());
    const auto tell = [this](base::Signal<>& signal, const char* event) {
        events_.push_back(signal.connect([this, event] { dispatch(event); }));
    };
    using level::Script;
    events_.clear();
    tell(script_->gameStarted, Script::EVENT_GAME_START);
    tell(script_->gameResumed, Script::EVENT_GAME_RESUME);
    tell(script_->gamePaused, Script::EVENT_GAME_PAUSE);
    tell(script_->gameCompleted, Script::EVENT_GAME_COMPLETE);
    // The level wants to leave in the middle of one of its steps: it goes after the frame.
    exited_ = script_->gameExited.connect([this] {
        closing_ = tween::mainJuggler().call(0, [this] { dispatch(Script::EVENT_GAME_EXIT, static_cast<Script*>(script_.get())); });
    });
    failed_ = script_->loadingFailed.connect([this](const std::string& reason) { failure_ = reason; });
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
    if (const std::string reason = std::exchange(failure_, {}); !reason.empty())
        ui::createAlertOnIssue("This level cannot be loaded.\n" + reason);
}

void GameMenuScreen::onAddedToStage()
{
    GameScreen::onAddedToStage();
    social::SocialManager::CURRENT_MANAGER().remindRateUs(3, 1);
}

void GameMenuScreen::onRemovedFromStage()
{
    social::SocialManager::CURRENT_MANAGER().forgetReminder();
    GameScreen::onRemovedFromStage();
}

} // namespace app
