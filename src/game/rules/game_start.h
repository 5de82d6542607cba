#pragma once

#include "base/signal.h"

#include <memory>
#include <string>

namespace profile {
class LevelListItemData;
}

namespace rules {

/// The game that is played next.
struct GameStart {
    enum class Mode {
        normal,
        rush ///< against the clock
    };

    std::string key; ///< the key of a level, such as "0Av2", or of a challenge, such as "Chal_3"
    Mode mode = Mode::normal;
    /// The level's entry in the lists, which is told how far the player gets. The castle has none.
    std::shared_ptr<profile::LevelListItemData> entry = {};
};

/// Boxes tell here the name of the event that starts a game. The chosen level lies among the shared data, as "lvl" or "chal".
base::Signal<const std::string&>& gameStarts();

} // namespace rules
