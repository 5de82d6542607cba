#pragma once

#include "catalog/picture_name.h"
#include "catalog/sprite_names.h"

namespace catalog {

/// A sprite: characters, bosses, equipment, effects, hazards, pick-ups.
using Sprite = PictureName<spriteNames>;

} // namespace catalog
