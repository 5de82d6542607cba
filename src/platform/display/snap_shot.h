#pragma once

#include "base/result.h"
#include "display/picture.h"

namespace display {

/// What the current stage shows, so many pixels a unit, and transparent where that is nothing. Fails without a picture.
base::Result<Picture> getSnapShot(double scale = 1);

} // namespace display
