#pragma once

#include "display/texture.h"

#include <memory>
#include <string_view>
#include <vector>

namespace scripts {

/// The pictures beside the text of a sign: they show which keys and moves it speaks of. None for an empty name.
std::vector<std::shared_ptr<const display::Texture>> signStrip(std::string_view imageType);

} // namespace scripts
