#include "scripts/lost_pad.h"

#include "keys/game_input_manager.h"
#include "text/locale_manager.h"
#include "text/texts.h"
#include "ui/gui_factories.h"

namespace scripts {

using keys::GameInputManager;

LostPad::LostPad(level::Script& script, std::string deviceId)
    : script_(script)
    , deviceId_(std::move(deviceId))
{
    removed_ = GameInputManager::currentManager().deviceRemoved.connect([this](const std::string& id) {
        if (id != deviceId_)
            return;
        isLost_ = true;
        // In the next frame: a sleeping machine loses its pads and finds them again.
        next_ = tween::mainJuggler().call(0, [this] { check(); });
    });
    resumed_ = script_.gameResumed.connect([this] { check(); });
}

LostPad::~LostPad()
{
    if (alert_)
        alert_->close();
}

/// While the level loads nobody is disturbed: he hears of it when play starts.
void LostPad::check()
{
    if (!isLost_ || !script_.isGameReady())
        return;
    isLost_ = false;
    if (GameInputManager::isPluggedIn(deviceId_))
        return;
    hasPaused_ = !script_.isPaused();
    script_.pauseGame();
    ask();
}

void LostPad::ask()
{
    alert_ = ui::createAlert(
        text::convertLanguage("One of the controller is disconnected.") + "\n" + text::convertLanguage("Try reconnect the controller?"),
        text::LOCALE_TITLE_UNABLE_TO_CONNECT,
        { { text::LOCALE_LABEL_IGNORE, [this] { resume(); } }, { text::LOCALE_LABEL_RETRY, [this] { retry(); } } });
}

void LostPad::retry()
{
    constexpr double SECONDS_UNTIL_ASKED_AGAIN = 1.5;
    if (GameInputManager::isPluggedIn(deviceId_))
        resume();
    else
        next_ = tween::mainJuggler().call(SECONDS_UNTIL_ASKED_AGAIN, [this] { ask(); });
}

/// Only what this has paused: the player may have paused the level himself.
void LostPad::resume()
{
    if (std::exchange(hasPaused_, false))
        script_.resumeGame();
}

} // namespace scripts
