/*
 * Builds colliders from the tiles of a map layer. `forEachColliderPlan` bundles each tile with its
 * ratios, team and colour and passes the plan to a callback, for which the create functions here
 * are suited. Those for terrain differ in how they choose the kind of terrain and share
 * `makeTerrain` for the rest.
 */
#include "tiled/terrain.h"

#include <cmath>
#include <stdexcept>

namespace tiled {

using space::TerrainCollider;

namespace {

    std::shared_ptr<TerrainCollider> makeTerrain(const ColliderPlan& plan, std::uint32_t terrain)
    {
        // A property that is absent arrives as NaN, which would otherwise end up in the collider's
        // shape.
        if (std::isnan(plan.ratio1) || std::isnan(plan.ratio2))
            throw std::runtime_error("The tile tells no ratio1 and ratio2.");
        const auto& [x, y, tile] = plan.data;
        auto collider = std::make_shared<TerrainCollider>(plan.teamCode, terrain, plan.ratio1, plan.ratio2, tile->width, tile->height, plan.color);
        collider->setX(x);
        collider->setY(y);
        return collider;
    }

} // namespace

std::shared_ptr<TerrainCollider> defaultCreateColliderFunc(const ColliderPlan& plan)
{
    const std::string_view type = plan.data.tile->properties.text("type");
    // Null means that the tile gets no collider, so callers must check for it. These tiles need no
    // ratios, as the test comes before `makeTerrain`.
    if (type == "inner" || type == "skip")
        return nullptr;
    if (type == "ground")
        return makeTerrain(plan, TerrainCollider::TERRAIN_GROUND);
    if (type == "wall")
        return makeTerrain(plan, TerrainCollider::TERRAIN_WALL);
    if (type == "roof")
        return makeTerrain(plan, TerrainCollider::TERRAIN_ROOF);
    if (type != "platform")
        throw std::runtime_error("Unknown terrain type in tile map.");
    auto platform = makeTerrain(plan, TerrainCollider::TERRAIN_ONE_WAY_PLATFORM);
    // Replaces the y that `makeTerrain` set. With y 320, cells and tile 64 high and `ratio1` 0.25,
    // the platform moves by 64 - 16 = 48 to 272.
    platform->setY(plan.data.y - (plan.cellHeight - plan.data.tile->height * plan.ratio1));
    return platform;
}

std::shared_ptr<TerrainCollider> createGroundColliderFunc(const ColliderPlan& plan)
{
    constexpr double PLATFORM = 0.4;
    // Both ratios must equal 0.4 exactly; 0.4 and 0.5 make ordinary ground. NaN never compares
    // equal, so absent ratios go on to `makeTerrain`, which throws.
    const bool isPlatform = plan.ratio1 == PLATFORM && plan.ratio2 == PLATFORM;
    return makeTerrain(plan, isPlatform ? TerrainCollider::TERRAIN_ONE_WAY_PLATFORM : TerrainCollider::TERRAIN_GROUND);
}

std::shared_ptr<TerrainCollider> createRoofColliderFunc(const ColliderPlan& plan)
{
    return makeTerrain(plan, TerrainCollider::TERRAIN_ROOF);
}

std::shared_ptr<space::RectCollider> createRectColliderFunc(const ColliderPlan& plan)
{
    const auto& [x, y, tile] = plan.data;
    auto collider = std::make_shared<space::RectCollider>(plan.teamCode, tile->width, tile->height, plan.color);
    collider->setX(x);
    collider->setY(y);
    return collider;
}

void forEachColliderPlan(
    const TiledMap& map, std::string_view layerName, std::uint32_t teamCode, std::uint32_t color, const std::function<void(const ColliderPlan&)>& use)
{
    for (const TileData& data : map.getLayerByName(layerName).tileDataList) {
        try {
            const Properties& properties = data.tile->properties;
            // Absent ratios are passed on as NaN instead of failing here, since
            // `createRectColliderFunc` does without them.
            use({ data, teamCode, properties.number("ratio1"), properties.number("ratio2"), map.tileheight, color });
        } catch (const std::runtime_error& error) {
            // Adds the place to the message and ends the loop at the first bad tile. The position
            // is turned into a column and a row: x 160 and y 64 with cells of 32 give "5,2".
            // Exceptions of other kinds pass through unchanged.
            throw std::runtime_error("Map " + map.name + ": layer \"" + std::string(layerName) + "\": cell "
                + std::to_string(int(data.x / map.tilewidth)) + "," + std::to_string(int(data.y / map.tileheight)) + ": " + error.what());
        }
    }
}

} // namespace tiled
