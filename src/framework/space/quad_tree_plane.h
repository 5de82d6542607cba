#pragma once

#include "space/collision_plane.h"
#include "space/least_segment_hash.h"
#include "space/quad_tree.h"

namespace space {

/// A collision plane for colliders that may move. It also counts down their life cycles.
class QuadTreePlane : public BaseCollisionPlane {
public:
    /// The tree covers an area of `minNodeWidth * factor` by `minNodeHeight * factor`. The factor is the square of the
    /// tree's `maxNodeLevel`. There are more cells than that on each side, so the smallest cells are smaller than the
    /// names of the parameters suggest. Colliders outside the area are tested against all others.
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
