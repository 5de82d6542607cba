#pragma once

#include "base/result.h"
#include "display/picture.h"

namespace display {

/// A picture of what the current stage shows, `scale` pixels a unit. What nothing covers is transparent. Fails where nothing
/// is drawn.
base::Result<Picture> getSnapShot(double scale = 1);

} // namespace display
