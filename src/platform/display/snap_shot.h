#pragma once

#include "base/result.h"
#include "display/picture.h"

namespace display {

/// A picture of what the current stage shows, with `scale` pixels for each unit. It is transparent where nothing is drawn.
/// Fails if the painter cannot draw pictures.
base::Result<Picture> getSnapShot(double scale = 1);

} // namespace display
