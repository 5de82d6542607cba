#pragma once

#include "display/container.h"
#include "frames/single_layer_frame.h"

#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

namespace frames {

/// A game object drawn in several layers, the first at the bottom.
class MultiLayerFrame : public display::Container {
public:
    explicit MultiLayerFrame(const FrameParser& setting);

    const FrameParser& setting() const { return setting_; }

    /// Adds a layer on top of the others. No two layers may have the same name.
    template <class Layer = SingleLayerFrame>
    Layer& addLayer(std::string name, std::shared_ptr<Layer> layer)
    {
        if (layerNamed(name))
            throw std::logic_error("Layer already exist.");
        layer->setName(std::move(name));
        addChild(layer);
        layers_.push_back(layer);
        return *layer;
    }
    /// The layer of this name, or none.
    std::shared_ptr<SingleLayerFrame> layerNamed(std::string_view name) const;
    /// All layers, also those that were taken out of the picture.
    const std::vector<std::shared_ptr<SingleLayerFrame>>& layers() const { return layers_; }

    /// Puts every layer back to its start.
    virtual void reset();

    /// Clones all layers into a new frame. If a frame is given, this changes its layers of the same names and adds those
    /// that it lacks. See `SingleLayerFrame::clone` for what is copied.
    std::shared_ptr<MultiLayerFrame> clone(std::shared_ptr<MultiLayerFrame> frame = nullptr) const;

    // These call the functions of the same names for several layers, of which some may be null.
    using Layers = std::vector<SingleLayerFrame*>;
    static void setAbsoluteCoordination(const Layers& layers, double x = 0, double y = 0, double rotation = 0);
    static void setAbsoluteCoordinationWith(const Layers& layers, base::Point point, double rotation = 0);
    static void setRelativeCoordination(const Layers& layers, double dx = 0, double dy = 0, double dRotation = 0);
    static void setRelativeScale(const Layers& layers, double dx = 0, double dy = 0);

private:
    const FrameParser& setting_;
    std::vector<std::shared_ptr<SingleLayerFrame>> layers_;
};

} // namespace frames
