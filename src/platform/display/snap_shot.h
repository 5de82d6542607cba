#pragma once

#include "base/result.h"
#include "display/picture.h"

namespace display {

/// What the current stage shows, so many pixels a unit. The next frame is drawn as usual. Fails where nothing is drawn.
base::Result<Picture> getSnapShot(double scale = 1);

} // namespace display
