#pragma once

#include "base/counter_utils.h"
#include "space/terrain_collider.h"

#include <memory>
#include <span>
#include <vector>

namespace ai {

struct BasePathConnection;

/// A tile on which one can walk, and its neighbours on the same platform.
struct SinglePathNode {
    space::TerrainCollider* value = nullptr;
    SinglePathNode* prev = nullptr; ///< to the left
    SinglePathNode* next = nullptr;

    bool isHead() const { return !prev; }
    bool isTail() const { return !next; }
    SinglePathNode* towards(bool isBack) const { return isBack ? prev : next; }

    /// Makes the other node of the connection a neighbour. Throws if there is already one on that side.
    void push(const BasePathConnection& connection);
};

/// A way from one tile to the next. With `isSingleWay` only `from` gets the other node as a neighbour.
struct BasePathConnection {
    SinglePathNode& from;
    SinglePathNode& to;
    double cost = 1;
    bool isSingleWay = false;
};

class BasePath {
public:
    /// Links the nodes and returns how many connections there are now.
    std::size_t push(const BasePathConnection& connection);
    std::span<const BasePathConnection> connections() const { return connections_; }

private:
    std::vector<BasePathConnection> connections_;
};

/// Links the walkable tiles of a level into platforms where their surfaces meet. The tiles of a platform share an id.
class TerrainPath : public BasePath {
public:
    using Tiles = std::vector<space::TerrainCollider*>;

    /// Links tiles that lie on a grid. The position of a tile determines its cell. With `FORCE_TOWARDS_UP` the upper sides
    /// are linked, with other types the lower sides: these are ways along the ceiling.
    void buildConnections(int columns, int rows, double tileWidth, double tileHeight,
        std::span<const std::shared_ptr<space::TerrainCollider>> tiles, std::uint32_t type = space::TerrainCollider::FORCE_TOWARDS_UP);

    /// Gives the colliders of each platform a random colour. They are seen only if the plane that holds them is visible.
    void paintConnections();

    /// The leftmost tiles of the platforms. A single tile is not a platform; the log reports it.
    const Tiles& headList() const { return headList_; }

    /// The node of a tile; none for a null pointer.
    const SinglePathNode* getNode(space::TerrainCollider* tile);

    /// Adds at most `maxStep` tiles along the platform to a list, beginning `startStep` tiles from the given one.
    Tiles extract(space::TerrainCollider* from, int startStep, int maxStep, bool isTowardsBack, Tiles returnColliders = {});

private:
    SinglePathNode& createPathNode(space::TerrainCollider& tile);
    /// Makes a connection of two tiles and gives them the same platform id. `push` links them.
    BasePathConnection createPathConnection(space::TerrainCollider& left, space::TerrainCollider& right);

    std::vector<std::unique_ptr<SinglePathNode>> nodes_; // in the order of the path ids of their tiles
    Tiles headList_;
    base::CounterUtils uidCreator_;
    base::CounterUtils platformIDCreator_;
};

} // namespace ai
