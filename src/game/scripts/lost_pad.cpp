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
        if (id != deviceId_ || std::exchange(isLost_, true))
            return;
        script_.pauseGame(level::Script::Pause::lostPad);
        // In the next frame: a sleeping machine loses its pads and finds them again.
        next_ = tween::mainJuggler().call(0, [this] { check(); });
    });
    started_ = script_.gameStarted.connect([this] { check(); });
}

LostPad::~LostPad()
{
    cover({});
}

void LostPad::check()
{
    if (!isLost_)
        return;
    if (GameInputManager::isPluggedIn(deviceId_))
        resume();
    else if (script_.isGameReady()) // while the level loads nobody is disturbed
        ask();
}

void LostPad::ask()
{
    cover(ui::createAlert(
        text::convertLanguage("One of the controller is disconnected.") + "\n" + text::convertLanguage("Try reconnect the controller?"),
        text::LOCALE_TITLE_UNABLE_TO_CONNECT,
        { { text::LOCALE_LABEL_IGNORE, [this] { resume(); } }, { text::LOCALE_LABEL_RETRY, [this] { retry(); } } }));
}

void LostPad::retry()
{
    constexpr double SECONDS_UNTIL_ASKED_AGAIN = 1.5;
    if (GameInputManager::isPluggedIn(deviceId_))
        return resume();
    const auto dark = std::make_shared<display::Container>(); // nothing below it can be used meanwhile
    widgets::PopUps::current().add(dark);
    cover(dark);
    next_ = tween::mainJuggler().call(SECONDS_UNTIL_ASKED_AGAIN, [this] { check(); });
}

void LostPad::resume()
{
    isLost_ = false;
    cover({});
    script_.resumeGame(level::Script::Pause::lostPad);
}

void LostPad::cover(std::shared_ptr<display::Node> cover)
{
    if (const auto before = std::exchange(cover_, std::move(cover)))
        widgets::PopUps::current().remove(*before);
}

} // namespace scripts
