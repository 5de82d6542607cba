#pragma once

#include "space/collide_check.h"
#include "space/collision_plane.h"

#include <cstdint>
#include <functional>
#include <memory>

namespace space {

/// The collision plane of what stands still, above all the terrain: a grid with a cell for each map tile. Moving
/// colliders are registered with it, and meet the tiles under them in each step.
class StaticGridPlane : public BaseCollisionPlane {
public:
    StaticGridPlane(std::shared_ptr<const ICollideCheck> collideCheck, int mapWidth, int mapHeight, double tileWidth, double tileHeight,
        double scale = 1);
    ~StaticGridPlane() override;

    /// Adds a collection, whose colliders are filed once it has come to rest.
    void addVisualize(std::shared_ptr<FrameCollection2D> collection) override;
    void removeVisualize(FrameCollection2D& collection) override;

    // Files a collider that does not move in the cell of a point. Nothing happens outside the grid.
    void addGrid(double x, double y, RectCollider& collider);
    void removeGrid(double x, double y, const RectCollider& collider);
    /// Files it only in the cell of its top left corner.
    void addGridWithXY(RectCollider& collider) { addGrid(collider.rect().x, collider.rect().y, collider); }
    void removeGridWithXY(const RectCollider& collider) { removeGrid(collider.rect().x, collider.rect().y, collider); }
    /// Files it in all cells that it covers.
    void addGridWithCollider(RectCollider& collider);
    void removeGridWithRect(const RectCollider& collider);

    /// Registers a moving collider, until it ends. While it is off it is skipped.
    void addCollider(RectCollider& collider);
    void removeCollider(RectCollider& collider);
    /// Removes a moving collider; the last one takes its place.
    void removeColliderAt(int index);

    /// Whether a wall or the ground is there now. One can stand in one-way platforms.
    bool isSolidAt(base::Point place);

    void update() override;

    /// Writes to the log how many colliders the fullest of the shared cells holds.
    void debugMaxLength() const;

private:
    friend class RectCollider;
    using Cell = std::vector<RectCollider*>;

    Cell* cellAt(double x, double y);
    /// Calls `function(x, y)` for a point in each cell of the collider.
    template <class Function>
    void forEachCell(const RectCollider& collider, Function function);
    /// Takes colliders out of all cells, also of those that they covered before they moved.
    void forget(const std::function<bool(const RectCollider*)>& isGone);
    void filePending();
    void performCollide(RectCollider& collider);

    std::shared_ptr<const ICollideCheck> collideCheck_;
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
