#pragma once

#include "base/random.h"

namespace catalog {

/// The random number generator of the game's rules: drops, stuns, throws, places. To seed it, assign a new one.
base::XORShiftStar32& RNG();

} // namespace catalog
