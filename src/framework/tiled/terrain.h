#pragma once

#include "space/terrain_collider.h"
#include "tiled/tiled_map.h"

namespace tiled {

/// The colliders of a layer, by the "type" of its tiles: "ground", "platform" (one-way), "wall", "roof"; tiles of type
/// "inner" and "skip" have none. A tile of another type, or without its two ratios, is a map error.
std::vector<std::shared_ptr<space::TerrainCollider>> createColliders(
    const TiledMap& map, std::string_view layerName, std::uint32_t teamCode);

} // namespace tiled
