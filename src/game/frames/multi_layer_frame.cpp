#include "frames/multi_layer_frame.h"

#include <algorithm>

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

std::shared_ptr<SingleLayerFrame> MultiLayerFrame::layerNamed(std::string_view name) const
{
    const auto layer = std::ranges::find(layers_, name, [](const auto& one) -> std::string_view { return one->name(); });
    return layer == layers_.end() ? nullptr : *layer;
}

std::shared_ptr<MultiLayerFrame> MultiLayerFrame::clone(std::shared_ptr<MultiLayerFrame> frame) const
{
    if (!frame)
        frame = std::make_shared<MultiLayerFrame>(setting_);
    for (const auto& layer : layers_) {
        if (const auto same = frame->layerNamed(layer->name()))
            layer->clone(same);
        else
            frame->addLayer(layer->name(), layer->clone());
    }
    return frame;
}

void MultiLayerFrame::setAbsoluteCoordination(const Layers& layers, double x, double y, double rotation)
{
    for (SingleLayerFrame* layer : layers) {
        if (layer)
            layer->setAbsoluteCoordination(x, y, rotation);
    }
}

void MultiLayerFrame::setAbsoluteCoordinationWith(const Layers& layers, base::Point point, double rotation)
{
    setAbsoluteCoordination(layers, point.x, point.y, rotation);
}

void MultiLayerFrame::setRelativeCoordination(const Layers& layers, double dx, double dy, double dRotation)
{
    for (SingleLayerFrame* layer : layers) {
        if (layer)
            layer->setRelativeCoordination(dx, dy, dRotation);
    }
}

void MultiLayerFrame::setRelativeScale(const Layers& layers, double dx, double dy)
{
    for (SingleLayerFrame* layer : layers) {
        if (layer)
            layer->setRelativeScale(dx, dy);
    }
}

} // namespace frames
