#pragma once

#include "space/collision_plane.h"

#include <cstdint>

namespace space {

class RectCollider;

/// The collision plane of what stands still, above all the terrain: a grid with a cell for each map tile. Moving
/// colliders are registered with it, and meet the tiles under them in each step.
class StaticGridPlane : public BaseCollisionPlane {
public:
    StaticGridPlane(int mapWidth, int mapHeight, double tileWidth, double tileHeight, double scale = 1);
    ~StaticGridPlane() override;

    /// The colliders are filed once their collection has come to rest.
    void addVisualize(ColliderCollection2D& collection) override;
    void removeVisualize(ColliderCollection2D& collection) override;

    /// Registers a moving collider, until it ends. While it is off it is skipped.
    void addCollider(RectCollider& collider);
    void removeCollider(RectCollider& collider);

    void update() override;

private:
    using Cell = std::vector<RectCollider*>;

    Cell* cellAt(double x, double y);
    template <class Function>
    void forEachCell(const RectCollider& collider, Function function);
    void filePending();
    void performCollide(RectCollider& collider);

    int mapWidth_;
    int mapHeight_;
    double tileWidth_;
    double tileHeight_;
    double perTileWidth_;
    double perTileHeight_;
    std::vector<Cell> cells_;
    std::vector<RectCollider*> movers_;
    std::vector<RectCollider*> pending_;
    std::uint32_t visits_ = 0;
};

} // namespace space
