#include "keys/next_control.h"

#include "keys/game_input_manager.h"

#include <cmath>

namespace keys {

namespace {

    constexpr double AT_REST = 0.3;

} // namespace

NextControl::NextControl(std::function<void(const machine::GamePadChange&)> take)
{
    for (const machine::GamePad& pad : machine::gamePads().pads()) {
        for (const auto& [control, value] : pad.controls) {
            if (std::abs(value) >= AT_REST)
                held_.emplace(pad.id, control);
        }
    }
    machine::gamePads().setAwaited(true);
    changes_ = GameInputManager::currentManager().change.connect([this, take = std::move(take)](const machine::GamePadChange& change) {
        if (std::abs(change.value) < AT_REST)
            held_.erase({ change.padId, change.control });
        else if (change.isClearMove() && !held_.contains({ change.padId, change.control }))
            take(change); // it may end the waiting
    });
}

} // namespace keys
