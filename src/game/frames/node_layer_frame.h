#pragma once

#include "frames/single_layer_frame.h"

namespace frames {

/// A layer that another node of the same frame follows: it takes over each change of the layer's place, not its picture.
class NodeLayerFrame : public SingleLayerFrame {
public:
    using SingleLayerFrame::SingleLayerFrame;

    /// It stays where it is until the layer moves.
    void addLeaf(display::Node& leaf) { leaves_.push_back(leaf.shared_from_this()); }

    void setX(double value) override;
    void setY(double value) override;

private:
    std::vector<std::shared_ptr<display::Node>> leaves_;
};

} // namespace frames
