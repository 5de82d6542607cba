#pragma once

#include "space/collision_plane.h"
#include "space/quad_tree.h"

#include <cstdint>

namespace space {

class RectCollider;

/// The collision plane of everything that moves. It also spends the life cycles of its colliders.
class QuadTreePlane : public BaseCollisionPlane {
public:
    /// The tree spans 25 times these sizes; what lies outside is tested against everything.
    QuadTreePlane(double minNodeWidth, double minNodeHeight, double scale = 1);
    ~QuadTreePlane() override;

    void update() override;

private:
    /// Cells along one side of the square.
    static constexpr int CELLS = 2 << QuadTreeNode::MAX_NODE_LEVEL;

    void updateItems();
    void file(RectCollider& collider);

    double width_;
    double height_;
    std::vector<QuadTreeNode> tree_;
    std::vector<RectCollider*> lifeCycleItems_;
};

} // namespace space
