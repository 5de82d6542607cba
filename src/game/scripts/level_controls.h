#pragma once

#include "keys/key_recorder.h"
#include "keys/keyboard_controller.h"
#include "rules/key_bindings.h"
#include "scripts/vantor_game_pad_controller.h"

#include <map>
#include <memory>
#include <string>

namespace scripts {

/// Lets the keyboard and every game pad steer the knight.
class LevelControls {
public:
    /// Adds the keyboard and the pads to a level. They are connected when play begins.
    void addTo(level::Script& script);

    /// The key codes under which the recorder keeps the player's actions.
    const rules::KeyBindings& keys() const { return keys_; }
    keys::KeyRecorder& recorder() { return recorder_; }

private:
    std::uint32_t meaningOf(std::uint32_t keycode) const;
    void addGamePad(level::Script& script, const std::string& id);

    rules::KeyBindings keys_;
    keys::KeyRecorder recorder_;
    keys::KeyboardController keyboard_ { recorder_, keys::BaseController::InitConnect::no };
    std::map<std::string, std::unique_ptr<VantorGamePadController>> gamePads_; // by the ids of the pads
    base::Connection padAdded_;
};

} // namespace scripts
