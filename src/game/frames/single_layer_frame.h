#pragma once

#include "catalog/sprite.h"
#include "display/image.h"
#include "frames/frame_parser.h"

#include <cstdint>

namespace frames {

/// Where a layer stands, and how it is turned and scaled about this point.
struct Placement {
    double x = 0;
    double y = 0;
    double rotation = 0;
    double scaleX = 1;
    double scaleY = 1;
};

/// One picture of a game object. It can be moved away from its start, and `reset` moves it back.
class SingleLayerFrame : public display::Image {
public:
    explicit SingleLayerFrame(const FrameParser& setting, const Placement& start = {});

    const FrameParser& setting() const { return setting_; }

    /// Sets the texture. A null pointer stands for the empty one.
    void setTexture(std::shared_ptr<const display::Texture> value);
    /// Sets the sprite. An empty sprite shows nothing, but does not change the visibility of the layer.
    void setSprite(catalog::Sprite sprite);
    void setSprite(catalog::Sprite sprite, std::uint32_t color, double alpha = 1);
    catalog::Sprite sprite() const { return sprite_; }
    bool isEmptyTexture() const { return texture() == setting_.emptyTexture(); }

    /// Sets the start without moving the layer. The next `reset` puts it there.
    void setStartCoordination(const Placement& start) { start_ = start; }
    const Placement& start() const { return start_; }

    /// Puts the layer back to its start. Picture, tint and visibility stay.
    virtual void reset();

    /// Moves and turns the layer relative to its start, not to its current place.
    void setRelativeCoordination(double dx = 0, double dy = 0, double dRotation = 0);
    void setAbsoluteCoordination(double x, double y, double rotation = 0);
    void setAbsoluteCoordinationWith(base::Point point, double rotation = 0) { setAbsoluteCoordination(point.x, point.y, rotation); }
    /// Sets the scale to that of the start plus these numbers.
    void setRelativeScale(double dx = 0, double dy = 0) { setAbsoluteScale(start_.scaleX + dx, start_.scaleY + dy); }
    void setAbsoluteScale(double x = 0, double y = 0);

    /// Copies the picture, the current placement, the visibility and the alpha to the given layer, or to a new one. The
    /// start and the tint are not copied.
    std::shared_ptr<SingleLayerFrame> clone(std::shared_ptr<SingleLayerFrame> frame = nullptr) const;

private:
    const FrameParser& setting_;
    Placement start_;
    catalog::Sprite sprite_;
};

} // namespace frames
