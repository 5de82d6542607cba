#pragma once

#include "base/signal.h"

#include <string>

namespace rules {

/// What the player has chosen to play.
struct GameStart {
    enum class Mode {
        normal,
        rush ///< against the clock
    };

    std::string key; ///< of a level, "0Av2", or a challenge, "Chal_3"
    Mode mode = Mode::normal;
};

/// The boxes of the hub tell it, and the root world builds the level.
base::Signal<const GameStart&>& gameStarts();

} // namespace rules
