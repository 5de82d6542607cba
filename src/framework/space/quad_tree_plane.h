#pragma once

#include "space/collision_plane.h"
#include "space/least_segment_hash.h"
#include "space/quad_tree.h"

namespace space {

/// The collision plane of everything that moves. It also counts down the life cycles of its colliders.
class QuadTreePlane : public BaseCollisionPlane {
public:
    /// The tree covers an area whose width is `minNodeWidth`, and whose height is `minNodeHeight`, times the square of the
    /// tree's depth. With the usual depth of 5 the factor is 25. Colliders outside this area are tested against all others.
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
