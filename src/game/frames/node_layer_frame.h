#pragma once

#include "frames/single_layer_frame.h"

namespace frames {

/// What a leaf of a `NodeLayerFrame` copies from that layer besides the position.
struct LeafFollows {
    bool scale = false;
    bool rotation = false;
};

/// A layer with leaves: other nodes of the same frame, which copy each change of the layer's position but keep their own
/// pictures.
class NodeLayerFrame : public SingleLayerFrame {
public:
    using SingleLayerFrame::SingleLayerFrame;

    using Follows = LeafFollows;
    /// Adds a leaf. The leaf stays as it is until the layer changes.
    void addLeaf(display::Node& leaf, Follows follows = {}) { leaves_.push_back({ leaf.shared_from_this(), follows }); }
    void addLeaves(const std::vector<display::Node*>& leaves, Follows follows = {});

    void setX(double value) override;
    void setY(double value) override;
    void setScaleX(double value) override;
    void setScaleY(double value) override;
    void setRotation(double value) override;

private:
    struct Leaf {
        std::shared_ptr<display::Node> node;
        Follows follows;
    };
    std::vector<Leaf> leaves_;
};

} // namespace frames
