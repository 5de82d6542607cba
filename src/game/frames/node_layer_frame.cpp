#include "frames/node_layer_frame.h"

namespace frames {

void NodeLayerFrame::addLeaves(const std::vector<display::Node*>& leaves, Follows follows)
{
    for (display::Node* leaf : leaves)
        addLeaf(*leaf, follows);
}

void NodeLayerFrame::setX(double value)
{
    if (value == x())
        return;
    SingleLayerFrame::setX(value);
    for (const Leaf& leaf : leaves_)
        leaf.node->setX(value);
}

void NodeLayerFrame::setY(double value)
{
    if (value == y())
        return;
    SingleLayerFrame::setY(value);
    for (const Leaf& leaf : leaves_)
        leaf.node->setY(value);
}

void NodeLayerFrame::setScaleX(double value)
{
    if (value == scaleX())
        return;
    SingleLayerFrame::setScaleX(value);
    for (const Leaf& leaf : leaves_) {
        if (leaf.follows.scale)
            leaf.node->setScaleX(value);
    }
}

void NodeLayerFrame::setScaleY(double value)
{
    if (value == scaleY())
        return;
    SingleLayerFrame::setScaleY(value);
    for (const Leaf& leaf : leaves_) {
        if (leaf.follows.scale)
            leaf.node->setScaleY(value);
    }
}

void NodeLayerFrame::setRotation(double value)
{
    if (value == rotation())
        return;
    SingleLayerFrame::setRotation(value);
    for (const Leaf& leaf : leaves_) {
        if (leaf.follows.rotation)
            leaf.node->setRotation(value);
    }
}

} // namespace frames
