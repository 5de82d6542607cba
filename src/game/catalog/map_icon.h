#pragma once

#include "catalog/map_icon_names.h"
#include "catalog/picture_name.h"

namespace catalog {

/// A picture of the map-icon atlas.
using MapIcon = PictureName<mapIconNames>;

} // namespace catalog
