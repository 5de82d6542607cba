#pragma once

#include "catalog/map_icon.h"
#include "catalog/picture_catalogue.h"
#include "catalog/sprite.h"

namespace catalog {

/// The textures of the sprites: `FrameResource::texture("heart.psd/heart/ani1")`.
using FrameResource = PictureCatalogue<Sprite>;

/// The textures of the map icons.
using SubFrameResource = PictureCatalogue<MapIcon>;

} // namespace catalog
