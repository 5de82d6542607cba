#pragma once

#include "display/container.h"
#include "frames/single_layer_frame.h"

#include <memory>
#include <vector>

namespace frames {

/// A game object drawn in several layers, the first at the bottom.
class MultiLayerFrame : public display::Container {
public:
    explicit MultiLayerFrame(const FrameParser& setting);

    const FrameParser& setting() const { return setting_; }

    template <class Layer = SingleLayerFrame>
    Layer& addLayer(std::shared_ptr<Layer> layer)
    {
        addChild(layer);
        layers_.push_back(layer);
        return *layer;
    }
    /// They stay when somebody takes one out of the picture.
    const std::vector<std::shared_ptr<SingleLayerFrame>>& layers() const { return layers_; }

    /// Every layer goes back to its start.
    virtual void reset();

private:
    const FrameParser& setting_;
    std::vector<std::shared_ptr<SingleLayerFrame>> layers_;
};

} // namespace frames
