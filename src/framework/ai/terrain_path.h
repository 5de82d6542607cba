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

    /// Takes the other end for its neighbour. It has room for one on each side.
    void push(const BasePathConnection& connection);
};

/// A way from one tile to the next; both tiles know of it unless it is a single way.
struct BasePathConnection {
    SinglePathNode& from;
    SinglePathNode& to;
    double cost = 1;
    bool isSingleWay = false;
};

class BasePath {
public:
    /// Links the nodes and answers how many connections there are now.
    std::size_t push(const BasePathConnection& connection);
    std::span<const BasePathConnection> connections() const { return connections_; }

private:
    std::vector<BasePathConnection> connections_;
};

/// Links the walkable tiles of a level whose surfaces meet into platforms. The tiles of a platform share an id.
class TerrainPath : public BasePath {
public:
    using Tiles = std::vector<space::TerrainCollider*>;

    /// Links tiles that lie on a grid of so many columns and rows. Their places are those of their shapes. Of other types
    /// than floors the lower sides are linked: ways along the ceiling.
    void buildConnections(int columns, int rows, double tileWidth, double tileHeight,
        std::span<const std::shared_ptr<space::TerrainCollider>> tiles, std::uint32_t type = space::TerrainCollider::FORCE_TOWARDS_UP);

    /// Gives each platform a colour of its own, by chance, to be seen on a visible collision plane.
    void paintConnections();

    /// The left ends of the platforms. Single tiles are none; the log tells of them.
    const Tiles& headList() const { return headList_; }

    /// None for no tile.
    const SinglePathNode* getNode(space::TerrainCollider* tile);

    /// At most `maxStep` tiles along the platform, beginning `startStep` tiles from the given one; after those of a list.
    Tiles extract(space::TerrainCollider* from, int startStep, int maxStep, bool isTowardsBack, Tiles returnColliders = {});

private:
    SinglePathNode& createPathNode(space::TerrainCollider& tile);
    /// The tiles share an id from now on.
    BasePathConnection createPathConnection(space::TerrainCollider& left, space::TerrainCollider& right);

    std::vector<std::unique_ptr<SinglePathNode>> nodes_; // by the tile's path id
    Tiles headList_;
    base::CounterUtils uidCreator_;
    base::CounterUtils platformIDCreator_;
};

} // namespace ai
