#pragma once

#include "base/signal.h"

#include <string>

namespace rules {

/// What the player has chosen to play.
struct GameStart {
    enum class Mode { normal,
        rush, ///< against the clock
        challenge };

    std::string key; ///< "0Av2", "Chal_3"
    Mode mode = Mode::normal;
};

/// The boxes of the hub tell it, and the root world builds the level.
base::Signal<const GameStart&>& gameStarts();

} // namespace rules
