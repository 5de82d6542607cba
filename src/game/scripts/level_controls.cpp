#include "scripts/level_controls.h"

#include "keys/game_input_manager.h"
#include "keys/keyboard_records.h"
#include "level/script.h"

namespace scripts {

namespace {

    rules::KeyBindings chosenKeys()
    {
        using Custom = keys::CustomKeyboardRecord;
        keys::FixedKeyboardRecord layout;
        Custom custom;
        const auto key = [&](const char* action) {
            return layout.isCustomHand() ? custom.key(action) : Custom::fixedKey(layout.value(), action);
        };
        return { .left = key(Custom::LEFT),
            .right = key(Custom::RIGHT),
            .down = key(Custom::KEY_2),
            .jump = key(Custom::UP),
            .attack = key(Custom::KEY_1) };
    }

} // namespace

void LevelControls::addTo(level::Script& script)
{
    keys_ = chosenKeys();
    for (const std::uint32_t keycode : { keys_.left, keys_.right, keys_.down, keys_.jump, keys_.attack })
        recorder_.recordInput(keycode);
    script.addCompleteCycle(recorder_);
    script.addCompleteCycle(keyboard_);
    for (const std::string& id : keys::GameInputManager::deviceNames())
        addGamePad(script, id);
    padAdded_ = keys::GameInputManager::currentManager().deviceAdded.connect(
        [this, &script](const std::string& id) { addGamePad(script, id); });
}

/// One that was pulled out and comes back is known already.
void LevelControls::addGamePad(level::Script& script, const std::string& id)
{
    using Controller = keys::VantorGamePadController;
    std::unique_ptr<Controller>& pad = gamePads_[id];
    if (pad)
        return;
    const Controller::Keys keys { .left = keys_.left, .right = keys_.right, .down = keys_.down, .jump = keys_.jump, .attack = keys_.attack };
    pad = std::make_unique<Controller>(
        script, id, recorder_, keys, recorder_.hasAnyConnection() ? Controller::InitConnect::yes : Controller::InitConnect::no);
    script.addCompleteCycle(*pad);
}

} // namespace scripts
