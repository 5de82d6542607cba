#pragma once

#include "base/random.h"

namespace catalog {

/// The random number generator of the levels: drops, stuns, throws, places, effects. To seed it, assign a new one.
base::XORShiftStar32& RNG();

} // namespace catalog
