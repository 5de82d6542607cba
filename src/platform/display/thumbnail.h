#pragma once

#include "display/texture.h"

namespace display {

/// Makes a texture whose longer side measures so many units. It takes no more memory than its place on the stage needs.
std::shared_ptr<const Texture> createThumbnail(const Picture& picture, double side);

} // namespace display
