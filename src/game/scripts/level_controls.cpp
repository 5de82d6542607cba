#include "scripts/level_controls.h"

#include "keys/game_input_manager.h"
#include "level/script.h"
#include "rules/chosen_keys.h"

namespace scripts {

void LevelControls::addTo(level::Script& script)
{
    keys_ = rules::chosenKeys();
    keyboard_.meaningOf = [this](std::uint32_t keycode) { return meaningOf(keycode); };
    for (const std::uint32_t keycode : { keys_.left, keys_.right, keys_.down, keys_.jump, keys_.attack, keys_.answer })
        recorder_.recordInput(keycode);
    script.addCompleteCycle(recorder_);
    script.addCompleteCycle(keyboard_);
    for (const std::string& id : keys::GameInputManager::deviceNames())
        addGamePad(script, id);
    padAdded_ = keys::GameInputManager::currentManager().deviceAdded.connect(
        [this, &script](const std::string& id) { addGamePad(script, id); });
}

/// Translates a key code. If the player changes his keys while the level runs, the new ones are translated to those with
/// which the level began.
std::uint32_t LevelControls::meaningOf(std::uint32_t keycode) const
{
    using rules::KeyBindings;
    const KeyBindings chosen = rules::chosenKeys();
    for (const auto action : { &KeyBindings::left, &KeyBindings::right, &KeyBindings::down, &KeyBindings::jump, &KeyBindings::attack, &KeyBindings::answer }) {
        if (chosen.*action == keycode)
            return keys_.*action;
    }
    return keys::KeyRecorder::NO_KEY;
}

/// Adds a pad, unless it is one that was pulled out and comes back.
void LevelControls::addGamePad(level::Script& script, const std::string& id)
{
    using Controller = VantorGamePadController;
    std::unique_ptr<Controller>& pad = gamePads_[id];
    if (pad)
        return;
    const Controller::Keys keys { .left = keys_.left, .right = keys_.right, .down = keys_.down, .jump = keys_.jump, .attack = keys_.attack, .answer = keys_.answer };
    pad = std::make_unique<Controller>(
        script, id, recorder_, keys, recorder_.hasAnyConnection() ? Controller::InitConnect::yes : Controller::InitConnect::no);
    script.addCompleteCycle(*pad);
}

} // namespace scripts
