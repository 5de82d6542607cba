#pragma once

#include "base/signal.h"

#include <memory>
#include <string>

namespace profile {
class LevelListItemData;
}

namespace rules {

/// What is played next.
struct GameStart {
    enum class Mode {
        normal,
        rush ///< against the clock
    };

    std::string key; ///< of a level, "0Av2", or a challenge, "Chal_3"
    Mode mode = Mode::normal;
    /// Hears how far the player gets. None for the castle.
    std::shared_ptr<profile::LevelListItemData> entry = {};
};

/// The boxes leave the chosen level among the shared data, as "lvl" or "chal", and tell the name of the event that starts it.
base::Signal<const std::string&>& gameStarts();

} // namespace rules
