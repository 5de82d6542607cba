#pragma once

#include "space/collision_plane.h"
#include "space/least_segment_hash.h"
#include "space/quad_tree.h"

namespace space {

/// A collision plane for colliders that may move. It also switches colliders off when their `lifeCycle` is over.
class QuadTreePlane : public BaseCollisionPlane {
public:
    /// The tree covers an area of `minNodeWidth * n * n` by `minNodeHeight * n * n`, where n is its `maxNodeLevel`.
    /// Colliders outside the area are tested against all others.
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
