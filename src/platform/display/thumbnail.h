#pragma once

#include "display/texture.h"

namespace display {

/// A picture of any size, so many units wide or high. It takes no more memory than its place on the stage needs.
std::shared_ptr<const Texture> createThumbnail(const Picture& picture, double side);

} // namespace display
