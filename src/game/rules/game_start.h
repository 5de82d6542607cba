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
    /// The level's entry in the lists, which records how far the player gets. `GameWorld::start` makes one if it is null.
    std::shared_ptr<profile::LevelListItemData> entry = {};
};

/// The signal by which boxes start a game. Its argument is the kind of game, such as
/// `boxes::PlayBox::EVENT_START_CHALLENGE_GAME`. The chosen level is in the shared data of the screens, under "lvl"
/// or "chal".
base::Signal<const std::string&>& gameStarts();

} // namespace rules
