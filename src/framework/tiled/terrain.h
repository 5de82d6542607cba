#pragma once

#include "space/terrain_collider.h"
#include "tiled/tiled_map.h"

#include <functional>
#include <type_traits>

namespace tiled {

/// A tile and the values for its collider.
struct ColliderPlan {
    const TileData& data;
    std::uint32_t teamCode;
    double ratio1; ///< the solid part of the height at the left edge; NaN if the tile lacks it
    double ratio2; ///< the same at the right edge
    double cellHeight;
    std::uint32_t color; ///< the colour of the collider when colliders are displayed
};

/// Makes a collider for the "type" of the tile: "ground", "platform" (one-way, with its surface on the upper edge of the
/// cell), "wall" or "roof". Returns null for "inner" and "skip". Throws for any other type, and if a ratio is missing.
std::shared_ptr<space::TerrainCollider> defaultCreateColliderFunc(const ColliderPlan& plan);
/// Makes a one-way platform if both ratios are 0.4, otherwise ground.
std::shared_ptr<space::TerrainCollider> createGroundColliderFunc(const ColliderPlan& plan);
std::shared_ptr<space::TerrainCollider> createRoofColliderFunc(const ColliderPlan& plan);
/// Makes a plain rectangular collider as large as the tile.
std::shared_ptr<space::RectCollider> createRectColliderFunc(const ColliderPlan& plan);

/// Calls a function for each tile of the layer. Errors name the map, the layer and the cell.
void forEachColliderPlan(
    const TiledMap& map, std::string_view layerName, std::uint32_t teamCode, std::uint32_t color, const std::function<void(const ColliderPlan&)>& use);

/// Makes the colliders of a layer. The function returns the collider of a tile, or null.
template <class CreateColliderFunc = decltype(&defaultCreateColliderFunc)>
auto createColliders(const TiledMap& map, std::string_view layerName, std::uint32_t teamCode,
    CreateColliderFunc createColliderFunc = &defaultCreateColliderFunc, std::uint32_t color = 0xFF0000)
{
    std::vector<std::invoke_result_t<CreateColliderFunc, const ColliderPlan&>> colliders;
    forEachColliderPlan(map, layerName, teamCode, color, [&](const ColliderPlan& plan) {
        if (auto collider = createColliderFunc(plan))
            colliders.push_back(std::move(collider));
    });
    return colliders;
}

} // namespace tiled
