/*
 * Makes a level when the screen is shown, passes its events on, and frees it when the screen
 * leaves. A handler of such an event may lead to another screen while the level's own code is
 * still running, so tell marks the time of a dispatch and startHideAnimation then puts off the
 * leaving. A failure is only stored at first, and onRemovedFromStage reports it.
 */
#include "level/game_screen.h"

#include "base/uncaught.h"
#include "ui/default_theme.h"
#include "ui/gui_factories.h"

#include <algorithm>
#include <utility>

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
        // An empty factory throws std::bad_function_call, so it is handled like a level that
        // fails.
        script_ = createScript_();
    } catch (...) {
        failure_ = base::reportUncaught();
        BaseScreen::onAddedToStage();
        // There is no level here, so handlers of this event get a null pointer.
        return tell(Script::EVENT_GAME_EXIT);
    }
    addChild(script_->sharedScreen());
    const auto passOn = [this](base::Signal<>& signal, const char* event) {
        events_.push_back(signal.connect([this, event] { tell(event); }));
    };
    passOn(script_->gameStarted, Script::EVENT_GAME_START);
    passOn(script_->gameResumed, Script::EVENT_GAME_RESUME);
    passOn(script_->gamePaused, Script::EVENT_GAME_PAUSE);
    passOn(script_->gameCompleted, Script::EVENT_GAME_COMPLETE);
    passOn(script_->gameExited, Script::EVENT_GAME_EXIT);
    script_->loadingFailed.always([this](const std::string& reason) { failure_ = reason; });
    BaseScreen::onAddedToStage();
    // Comes after the connections, so that events and failures during loading are not missed.
    script_->load();
}

void GameScreen::tell(const char* event)
{
    // A handler can set off another event. Restoring the old value keeps the flag set until the
    // outermost dispatch has ended.
    const bool wasTelling = std::exchange(isTelling_, true);
    dispatch(event, script_.get());
    isTelling_ = wasTelling;
}

double GameScreen::startHideAnimation()
{
    constexpr double NEXT_FRAME = 0.001;
    events_.clear(); // the first event that leads to another screen counts
    const double seconds = BaseScreen::startHideAnimation();
    const bool isAtWork = isTelling_ || (script_ && script_->isUpdating());
    // A hide time of 0 would free the level under its running code, so it is raised to 0.001
    // seconds; a longer animation keeps its length.
    return isAtWork ? std::max(NEXT_FRAME, seconds) : seconds;
}

void GameScreen::onRemovedFromStage()
{
    BaseScreen::onRemovedFromStage();
    showBackground(true);
    removeAllPopUps();
    if (script_)
        removeChild(script_->screen());
    events_.clear();
    script_.reset();
    // The alert comes after removeAllPopUps, which would take it away. The exchange empties the
    // reason, so that it is not shown again next time.
    if (const std::string reason = std::exchange(failure_, {}); !reason.empty())
        ui::createAlertOnIssue("This level cannot be loaded.\n" + reason);
}

} // namespace level
