#pragma once

#include "catalog/sprite.h"
#include "display/image.h"
#include "frames/frame_parser.h"

#include <cstdint>

namespace frames {

/// Where a layer stands in its frame. It turns and scales about the centre anchor of its sheet.
struct Placement {
    double x = 0;
    double y = 0;
    double rotation = 0;
    double scaleX = 1;
    double scaleY = 1;
};

/// One picture of a game object, on the canvas of its sheet. Poses change the picture and move the layer away from its
/// start; `reset` brings it back. Frames have no clock: their owners call the poses.
class SingleLayerFrame : public display::Image {
public:
    explicit SingleLayerFrame(const FrameParser& setting, const Placement& start = {});

    const FrameParser& setting() const { return setting_; }

    /// A layer without a sprite shows nothing, and keeps its visibility for the next one.
    void setSprite(catalog::Sprite sprite);
    void setSprite(catalog::Sprite sprite, std::uint32_t color, double alpha = 1);
    catalog::Sprite sprite() const { return sprite_; }

    /// Back to the start. Picture, tint and visibility stay.
    virtual void reset();

    /// Moves and turns the layer from its start, not from where it stands.
    void setRelativeCoordination(double dx = 0, double dy = 0, double dRotation = 0);
    void setAbsoluteCoordination(double x, double y, double rotation = 0);

private:
    const FrameParser& setting_;
    Placement start_;
    catalog::Sprite sprite_;
};

} // namespace frames
