#include "frames/node_layer_frame.h"

namespace frames {

void NodeLayerFrame::setX(double value)
{
    if (value == x())
        return;
    SingleLayerFrame::setX(value);
    for (const auto& leaf : leaves_)
        leaf->setX(value);
}

void NodeLayerFrame::setY(double value)
{
    if (value == y())
        return;
    SingleLayerFrame::setY(value);
    for (const auto& leaf : leaves_)
        leaf->setY(value);
}

} // namespace frames
