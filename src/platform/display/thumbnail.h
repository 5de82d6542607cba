#pragma once

#include "display/texture.h"

namespace display {

/// Makes a texture whose longer side is `side` units long. A large picture is shrunk first, to save memory.
std::shared_ptr<const Texture> createThumbnail(const Picture& picture, double side);

} // namespace display
