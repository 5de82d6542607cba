/*
 * Turns changes of the game pads it serves into key codes, and pauses the level when the last of
 * these pads is lost. Input runs from the manager's signal through `changeInputHandler` to
 * `onChangeInput`, with `buttonChange` and `axisChange` as helpers that tell the recorder. A loss
 * sets `isLost_`; from then on `check` decides between resuming and asking the player, and
 * `cover_` holds whatever box is on the screen meanwhile.
 */
#include "keys/game_input_controller.h"

#include "keys/game_input_manager.h"
#include "keys/key_recorder.h"
#include "level/script.h"
#include "text/locale_manager.h"
#include "text/texts.h"
#include "ui/gui_factories.h"
#include "widgets/pop_ups.h"

#include <algorithm>
#include <cmath>

namespace keys {

GameInputController::GameInputController(level::Script& script, std::string deviceID, KeyRecorder& recorder, InitConnect initConnect)
    : BaseController(recorder, initConnect)
    , script_(script)
    , deviceID_(std::move(deviceID))
    // This connection outlives `disconnect`: an open box disconnects the controller, but the pad can still be pulled out.
    , removed_(GameInputManager::currentManager().deviceRemoved.connect([this](const std::string& id) { removeGameInputHandler(id); }))
    , started_(script.gameStarted.connect([this] { check(); }))
{
}

GameInputController::~GameInputController()
{
    // The buttons of an open box call back into this object, so the box must go with it.
    cover({});
}

bool GameInputController::connect()
{
    if (!BaseController::connect())
        return false;
    change_ = GameInputManager::currentManager().change.connect(
        [this](const machine::GamePadChange& change) { changeInputHandler(change); });
    // A control that is already held may send no further change, so the present values are fed in
    // by hand.
    for (const machine::GamePad& pad : machine::gamePads().pads()) {
        for (const auto& [control, value] : pad.controls)
            changeInputHandler({ pad.id, control, value });
    }
    return true;
}

bool GameInputController::disconnect()
{
    change_.disconnect();
    // Forgotten values make the next `connect` report held controls afresh; otherwise they would
    // be dropped as unchanged.
    values_.clear();
    return BaseController::disconnect();
}

bool GameInputController::hasDeviceEnabled() const
{
    return std::ranges::any_of(machine::gamePads().pads(), [this](const machine::GamePad& pad) { return serves(pad.id); });
}

void GameInputController::changeInputHandler(const machine::GamePadChange& change)
{
    constexpr double DEAD_ZONE = 0.2;
    const GameInputRecord* record = serves(change.padId) ? GameInputManager::currentManager().getRecord(change.padId) : nullptr;
    if (!record)
        return;
    // A value of -0.15 becomes 0, while 0.2 passes as it is.
    const double value = std::abs(change.value) < DEAD_ZONE ? 0 : change.value;
    if (std::exchange(values_[{ change.padId, change.control }], value) == value)
        return; // otherwise a stick that trembles at rest would release the keys that other controllers hold
    const std::uint32_t gamepadId = record->getGamePadId(change.control);
    // On an inverted axis 0.8 arrives as -0.8. The id is passed on with its flag still set.
    onChangeInput(gamepadId, gamepadId & GamePad::INVERT_AXIS ? -value : value);
}

void GameInputController::buttonChange(std::uint32_t keycode, double value)
{
    constexpr double PRESSED = 0.5;
    if (value >= PRESSED)
        recorder().keyDown(keycode, KeyRecorder::Device::pad);
    else
        recorder().keyUp(keycode);
}

void GameInputController::axisChange(
    std::uint32_t negativeKeycode, std::uint32_t positiveKeycode, double value, double negativeThreshold, double positiveThreshold)
{
    // Values between 0 and a threshold change nothing: with a threshold of 0.5, a stick that goes
    // from 0.8 back to 0.3 keeps its key down until it reports 0.
    if (value == 0) {
        recorder().keyUp(positiveKeycode);
        recorder().keyUp(negativeKeycode);
    } else if (value > positiveThreshold) {
        // Each direction releases the opposite key, as a stick can swing across without reporting
        // 0.
        recorder().keyDown(positiveKeycode, KeyRecorder::Device::pad);
        recorder().keyUp(negativeKeycode);
    } else if (value < negativeThreshold) {
        recorder().keyDown(negativeKeycode, KeyRecorder::Device::pad);
        recorder().keyUp(positiveKeycode);
    }
}

void GameInputController::removeGameInputHandler(const std::string& id)
{
    // Another served pad is enough to play on. `isLost_` is set last, and until `resume` clears it
    // further losses do not pause the level again.
    if (!serves(id) || hasDeviceEnabled() || std::exchange(isLost_, true))
        return;
    script_.pauseGame(level::Script::Pause::lostPad, this);
    // The check waits for the next frame: a machine that wakes up loses its pads and finds them again.
    next_ = tween::mainJuggler().call(0, [this] { check(); });
}

void GameInputController::check()
{
    // This is also called at every `gameStarted`, mostly with no pad lost.
    if (!isLost_ || script_.isDisposed())
        return;
    // If the level is still loading, `isLost_` stays set and the signal `gameStarted` brings the
    // control flow back here.
    if (hasDeviceEnabled())
        resume();
    else if (script_.isGameReady()) // while the level loads the player is not disturbed
        showDisconnectAlert();
}

void GameInputController::showDisconnectAlert()
{
    // Ignoring resumes the level without a pad; retrying looks for one again.
    cover(ui::createAlert(
        text::convertLanguage("One of the controller is disconnected.") + "\n" + text::convertLanguage("Try reconnect the controller?"),
        text::LOCALE_TITLE_UNABLE_TO_CONNECT,
        { { text::LOCALE_LABEL_IGNORE, [this] { resume(); } }, { text::LOCALE_LABEL_RETRY, [this] { reconnectHandler(); } } }));
}

void GameInputController::reconnectHandler()
{
    constexpr double SECONDS_UNTIL_ASKED_AGAIN = 1.5;
    if (hasDeviceEnabled())
        return resume();
    const auto dark = std::make_shared<display::Container>(); // nothing below it can be used meanwhile
    widgets::PopUps::current().add(dark);
    // Takes the place of the alert, which is removed only now that the dark layer is already up.
    cover(dark);
    // After the wait the level either resumes or the alert returns.
    next_ = tween::mainJuggler().call(SECONDS_UNTIL_ASKED_AGAIN, [this] { check(); });
}

void GameInputController::resume()
{
    isLost_ = false;
    cover({});
    // Names the same reason and owner as the call of `pauseGame`.
    script_.resumeGame(level::Script::Pause::lostPad, this);
}

void GameInputController::cover(std::shared_ptr<display::Node> cover)
{
    // The new box is stored before the old one is removed. An empty pointer only removes.
    if (const auto before = std::exchange(cover_, std::move(cover)))
        widgets::PopUps::current().remove(*before);
}

} // namespace keys
