#pragma once

#include "space/collision_plane.h"
#include "space/least_segment_hash.h"
#include "space/quad_tree.h"

namespace space {

/// The collision plane of everything that moves. It also spends the life cycles of its colliders.
class QuadTreePlane : public BaseCollisionPlane {
public:
    /// The tree spans the square of its depth times these sizes, 25 times with the usual depth. Colliders outside are tested
    /// against all others.
    QuadTreePlane(std::vector<QuadTreeNode> tree, double minNodeWidth, double minNodeHeight, double scale = 1);
    ~QuadTreePlane() override;

    void update() override;

private:
    void updateItems();
    void file(RectCollider& collider);

    std::vector<QuadTreeNode> tree_;
    LeastSegmentHashT leastSegmentIndex_;
};

} // namespace space
