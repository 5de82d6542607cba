#pragma once

#include "space/collide_check.h"
#include "space/collision_plane.h"

#include <cstdint>
#include <functional>
#include <memory>

namespace space {

/// A collision plane for colliders that stand still, such as those of the terrain. It is a grid with a cell for each map
/// tile. Moving colliders are registered with the plane, which tests them in each step against the colliders in the
/// cells that they cover.
class StaticGridPlane : public BaseCollisionPlane {
public:
    StaticGridPlane(std::shared_ptr<const ICollideCheck> collideCheck, int mapWidth, int mapHeight, double tileWidth, double tileHeight,
        double scale = 1);
    ~StaticGridPlane() override;

    /// Adds a collection. Its colliders are put into the grid as soon as the collection stands still.
    void addVisualize(std::shared_ptr<FrameCollection2D> collection) override;
    void removeVisualize(FrameCollection2D& collection) override;

    // Puts a motionless collider into the cell at a point. Does nothing if the point lies outside the grid.
    void addGrid(double x, double y, RectCollider& collider);
    void removeGrid(double x, double y, const RectCollider& collider);
    /// Puts the collider only into the cell at its top left corner.
    void addGridWithXY(RectCollider& collider) { addGrid(collider.rect().x, collider.rect().y, collider); }
    void removeGridWithXY(const RectCollider& collider) { removeGrid(collider.rect().x, collider.rect().y, collider); }
    /// Puts the collider into all cells that it covers.
    void addGridWithCollider(RectCollider& collider);
    void removeGridWithRect(const RectCollider& collider);

    /// Registers a moving collider until it is removed or destroyed. It is skipped while it is switched off.
    void addCollider(RectCollider& collider);
    void removeCollider(RectCollider& collider);
    /// Removes the moving collider at an index. The last one then gets this index.
    void removeColliderAt(int index);

    /// Whether ground, a wall or a roof covers this point now. One-way platforms do not count.
    bool isSolidAt(base::Point place);

    void update() override;

    /// Logs how many colliders the fullest cell holds; 0 if no cell holds more than one.
    void debugMaxLength() const;

private:
    friend class RectCollider;
    using Cell = std::vector<RectCollider*>;

    Cell* cellAt(double x, double y);
    /// Calls `function(x, y)` with the top left corner of each cell that the collider covers.
    template <class Function>
    void forEachCell(const RectCollider& collider, Function function);
    /// Removes the colliders for which `isGone` returns true. This searches all cells, since a collider may have moved
    /// after it was put into the grid.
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
