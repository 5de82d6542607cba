#pragma once

#include "space/terrain_collider.h"

#include <memory>
#include <span>
#include <vector>

namespace ai {

/// A tile on which one can walk, and its neighbours on the same platform.
struct PathNode {
    space::TerrainCollider* value = nullptr;
    PathNode* prev = nullptr; ///< to the left
    PathNode* next = nullptr;

    bool isHead() const { return !prev; }
    bool isTail() const { return !next; }
    PathNode* towards(bool isBack) const { return isBack ? prev : next; }
};

/// Links the walkable tiles of a level whose surfaces meet into platforms. The tiles of a platform share an id.
class TerrainPath {
public:
    using Tiles = std::vector<space::TerrainCollider*>;

    /// Links tiles that lie on a grid of so many columns and rows. Their places are those of their shapes.
    void buildConnections(
        int columns, int rows, double tileWidth, double tileHeight, std::span<const std::shared_ptr<space::TerrainCollider>> tiles);

    /// None for no tile.
    const PathNode* getNode(space::TerrainCollider* tile);

    /// At most `maxStep` tiles along the platform, beginning `startStep` tiles from the given one.
    Tiles extract(space::TerrainCollider* from, int startStep, int maxStep, bool isTowardsBack);

private:
    PathNode& makeNode(space::TerrainCollider& tile);
    void connect(space::TerrainCollider& left, space::TerrainCollider& right);

    std::vector<std::unique_ptr<PathNode>> nodes_; // by the tile's path id
    std::uint32_t numPlatforms_ = 0;
};

} // namespace ai
