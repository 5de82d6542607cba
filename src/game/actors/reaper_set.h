#pragma once

#include "profile/base_set.h"

namespace actors {

/// Death's outfit. It turns the knight into a reaper.
const profile::BaseSet& reaperSet();

} // namespace actors
