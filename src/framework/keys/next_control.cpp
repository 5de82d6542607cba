/*
 * Passes on game pad changes that reach `least`, but ignores controls already held at construction
 * until they come to rest.
 */
#include "keys/next_control.h"

#include "keys/game_input_manager.h"

#include <cmath>

namespace keys {

NextControl::NextControl(std::function<void(const machine::GamePadChange&)> take, double least)
{
    // The gap between the two limits keeps a wavering control from counting as let go: with
    // `least` at 0.5, a held trigger must fall below 0.3 first.
    const double atRest = 0.6 * least;
    for (const machine::GamePad& pad : machine::gamePads().pads()) {
        for (const auto& [control, value] : pad.controls) {
            if (std::abs(value) >= atRest)
                held_.emplace(pad.id, control);
        }
    }
    machine::gamePads().setAwaited(true);
    changes_ = GameInputManager::currentManager().change.connect([this, take = std::move(take), least, atRest](const machine::GamePadChange& change) {
        if (std::abs(change.value) < atRest)
            held_.erase({ change.padId, change.control });
        else if (std::abs(change.value) >= least && !held_.contains({ change.padId, change.control }))
            take(change); // this may destroy the object
    });
}

} // namespace keys
