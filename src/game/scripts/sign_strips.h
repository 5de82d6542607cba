#pragma once

#include "display/texture.h"

#include <functional>
#include <memory>
#include <string_view>
#include <vector>

namespace scripts {

/// Gets the pictures beside the text of a sign: they show which keys and moves it speaks of. Nothing for an empty name.
std::function<std::vector<std::shared_ptr<const display::Texture>>()> signStrip(std::string_view imageType);

} // namespace scripts
