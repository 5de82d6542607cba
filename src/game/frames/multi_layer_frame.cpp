#include "frames/multi_layer_frame.h"

namespace frames {

MultiLayerFrame::MultiLayerFrame(const FrameParser& setting)
    : setting_(setting)
{
    setTouchable(false);
}

void MultiLayerFrame::reset()
{
    setPivot({ 0, 0 });
    setAlpha(1);
    for (const auto& layer : layers_)
        layer->reset();
}

} // namespace frames
