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

    /// None stands for the empty texture.
    void setTexture(std::shared_ptr<const display::Texture> value);
    /// A layer without a sprite shows nothing, and keeps its visibility for the next one.
    void setSprite(catalog::Sprite sprite);
    void setSprite(catalog::Sprite sprite, std::uint32_t color, double alpha = 1);
    catalog::Sprite sprite() const { return sprite_; }
    bool isEmptyTexture() const { return texture() == setting_.emptyTexture(); }

    /// Where it goes with the next `reset` or pose.
    void setStartCoordination(const Placement& start) { start_ = start; }
    const Placement& start() const { return start_; }

    /// Back to the start. Picture, tint and visibility stay.
    virtual void reset();

    /// Moves and turns the layer from its start, not from where it stands.
    void setRelativeCoordination(double dx = 0, double dy = 0, double dRotation = 0);
    void setAbsoluteCoordination(double x, double y, double rotation = 0);
    void setAbsoluteCoordinationWith(base::Point point, double rotation = 0) { setAbsoluteCoordination(point.x, point.y, rotation); }
    /// Larger by so much than at its start.
    void setRelativeScale(double dx = 0, double dy = 0) { setAbsoluteScale(start_.scaleX + dx, start_.scaleY + dy); }
    void setAbsoluteScale(double x = 0, double y = 0);

    /// Another layer that looks the same now, or the given one. It keeps a start and a tint of its own.
    std::shared_ptr<SingleLayerFrame> clone(std::shared_ptr<SingleLayerFrame> frame = nullptr) const;

private:
    const FrameParser& setting_;
    Placement start_;
    catalog::Sprite sprite_;
};

} // namespace frames
