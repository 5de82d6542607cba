#include "level/game_screen.h"

#include "base/uncaught.h"
#include "ui/default_theme.h"
#include "ui/gui_factories.h"

namespace level {

namespace {

    /// Shows or hides the background of the theme, if there is one.
    void showBackground(bool value)
    {
        if (const auto& background = ui::DefaultTheme::current().currentBackground())
            background->setVisible(value);
    }

} // namespace

GameScreen::GameScreen(const std::string& name, ScriptFactory createScript)
    : BaseScreen(name)
    , createScript_(std::move(createScript))
{
}

GameScreen::~GameScreen() = default;

void GameScreen::onAddedToStage()
{
    showBackground(false); // the level covers it
    try {
        script_ = createScript_();
    } catch (...) {
        failure_ = base::reportUncaught();
        ends_.appendCall(0, [this] { dispatch(Script::EVENT_GAME_EXIT); });
        return BaseScreen::onAddedToStage();
    }
    addChild(script_->sharedScreen());
    const auto tell = [this](base::Signal<>& signal, const char* event) {
        events_.push_back(signal.connect([this, event] { dispatch(event); }));
    };
    tell(script_->gameStarted, Script::EVENT_GAME_START);
    tell(script_->gameResumed, Script::EVENT_GAME_RESUME);
    tell(script_->gamePaused, Script::EVENT_GAME_PAUSE);
    // The level ends in the middle of one of its steps. Events that may lead to another screen, and so free the level, wait
    // for the next frame.
    const auto tellLater = [this](base::Signal<>& signal, const char* event) {
        events_.push_back(signal.connect([this, event] { ends_.appendCall(0, [this, event] { dispatch(event, script_.get()); }); }));
    };
    tellLater(script_->gameCompleted, Script::EVENT_GAME_COMPLETE);
    tellLater(script_->gameExited, Script::EVENT_GAME_EXIT);
    events_.push_back(script_->loadingFailed.connect([this](const std::string& reason) { failure_ = reason; }));
    BaseScreen::onAddedToStage();
    script_->load();
}

void GameScreen::onRemovedFromStage()
{
    BaseScreen::onRemovedFromStage();
    showBackground(true);
    removeAllPopUps();
    if (script_)
        removeChild(script_->screen());
    events_.clear();
    ends_.clear();
    script_.reset();
    if (const std::string reason = std::exchange(failure_, {}); !reason.empty())
        ui::createAlertOnIssue("This level cannot be loaded.\n" + reason);
}

} // namespace level
