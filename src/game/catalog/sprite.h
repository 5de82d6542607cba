#pragma once

#include "catalog/picture_name.h"
#include "catalog/sprite_names.h"

namespace catalog {

/// A picture that is listed in `spriteNames`, or none.
using Sprite = PictureName<spriteNames>;

} // namespace catalog
