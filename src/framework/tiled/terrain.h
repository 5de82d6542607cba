#pragma once

#include "space/terrain_collider.h"
#include "tiled/tiled_map.h"

#include <functional>
#include <type_traits>

namespace tiled {

/// A tile that asks for a collider.
struct ColliderPlan {
    const TileData& data;
    std::uint32_t teamCode;
    double ratio1; ///< the ends of its surface; NaN if the tile tells none
    double ratio2;
    double cellHeight;
    std::uint32_t color; ///< the colour where colliders are shown
};

/// Makes a collider by the "type" of the tile: "ground", "platform" (one-way, its surface on the upper edge of the cell),
/// "wall", "roof"; none for "inner" and "skip". Another type is a map error, and so is a tile without its two ratios.
std::shared_ptr<space::TerrainCollider> defaultCreateColliderFunc(const ColliderPlan& plan);
/// Makes a one-way platform if both ratios are 0.4, otherwise ground.
std::shared_ptr<space::TerrainCollider> createGroundColliderFunc(const ColliderPlan& plan);
std::shared_ptr<space::TerrainCollider> createRoofColliderFunc(const ColliderPlan& plan);
/// Makes a collider of the whole tile, without a surface.
std::shared_ptr<space::RectCollider> createRectColliderFunc(const ColliderPlan& plan);

/// Calls a function for each tile of the layer. An error tells the cell.
void forEachColliderPlan(
    const TiledMap& map, std::string_view layerName, std::uint32_t teamCode, std::uint32_t color, const std::function<void(const ColliderPlan&)>& use);

/// Makes the colliders of a layer by a function.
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
