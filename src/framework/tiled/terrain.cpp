#include "tiled/terrain.h"

#include <cmath>
#include <stdexcept>

namespace tiled {

namespace {

    constexpr std::uint32_t NO_TERRAIN = 0;

    std::uint32_t terrainOf(std::string_view type)
    {
        if (type == "ground")
            return space::TerrainCollider::TERRAIN_GROUND;
        if (type == "platform")
            return space::TerrainCollider::TERRAIN_ONE_WAY_PLATFORM;
        if (type == "wall")
            return space::TerrainCollider::TERRAIN_WALL;
        if (type == "roof")
            return space::TerrainCollider::TERRAIN_ROOF;
        if (type == "inner" || type == "skip")
            return NO_TERRAIN;
        throw std::runtime_error("Unknown terrain type in tile map.");
    }

    std::shared_ptr<space::TerrainCollider> createCollider(const Tile& tile, std::uint32_t teamCode)
    {
        const std::uint32_t terrain = terrainOf(tile.properties.text("type"));
        if (terrain == NO_TERRAIN)
            return nullptr;
        const double ratio1 = tile.properties.number("ratio1");
        const double ratio2 = tile.properties.number("ratio2");
        if (std::isnan(ratio1) || std::isnan(ratio2))
            throw std::runtime_error("The tile tells no ratio1 and ratio2.");
        return std::make_shared<space::TerrainCollider>(teamCode, terrain, ratio1, ratio2, tile.width, tile.height);
    }

} // namespace

std::vector<std::shared_ptr<space::TerrainCollider>> createColliders(
    const TiledMap& map, std::string_view layerName, std::uint32_t teamCode)
{
    std::vector<std::shared_ptr<space::TerrainCollider>> colliders;
    for (const auto& [x, y, tile] : map.getLayerByName(layerName).tileDataList) {
        try {
            if (auto collider = createCollider(*tile, teamCode)) {
                collider->setX(x);
                // The surface of a one-way platform lies on the upper edge of its cell.
                collider->setY(collider->isOneWayPlatform() ? y - (map.tileheight - tile->height * collider->ratio1()) : y);
                colliders.push_back(std::move(collider));
            }
        } catch (const std::runtime_error& error) {
            throw std::runtime_error("Map " + map.name + ": layer \"" + std::string(layerName) + "\": cell "
                + std::to_string(int(x / map.tilewidth)) + "," + std::to_string(int(y / map.tileheight)) + ": " + error.what());
        }
    }
    return colliders;
}

} // namespace tiled
