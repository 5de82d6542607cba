#pragma once

#include "base/geometry.h"
#include "display/node.h"
#include "display/texture.h"
#include "space/collider.h"

#include <functional>
#include <map>
#include <string>
#include <string_view>

namespace frames {

/// The directions in which anchors are mirrored, for a picture that is mirrored itself.
struct FrameMirror {
    bool x = false;
    bool y = false;
};

/// The layout of a sprite sheet, its "setting": the size of its canvas, the anchors on which hands, weapons and shots are
/// placed, and the rectangles of the colliders. Anchors and rectangles are relative to one centre anchor, which lies on the
/// position of the game object.
class FrameParser {
public:
    /// Reads `assets/frames/SHEET.xml` once for each centre anchor.
    static const FrameParser& get(const std::string& sheet, const std::string& centerAnchorName);

    FrameParser(const std::string& xml, std::string_view centerAnchorName);

    double width() const { return width_; }
    double height() const { return height_; }
    /// The centre anchor on the canvas.
    base::Point pivot() const { return pivot_; }

    /// A transparent texture that all settings share.
    static const std::shared_ptr<const display::Texture>& EMPTY();
    /// A transparent texture as large as the canvas, for a layer that shows nothing.
    const std::shared_ptr<const display::Texture>& emptyTexture() const { return emptyTexture_; }

    using Mirror = FrameMirror;
    base::Point getPosition(std::string_view anchorName, Mirror mirror = {}) const;
    base::Rectangle getRect(std::string_view colliderName) const;
    /// The angle of the line from one anchor to another, in radians, clockwise on the screen.
    double getRotation(std::string_view originName, std::string_view targetName) const;
    double getDistance(std::string_view originName, std::string_view targetName) const;

    /// Sets the pivot of a picture to the centre anchor. Returns false if it was there already.
    bool setPivot(display::Node& picture) const;
    void setColliderRect(std::string_view colliderName, space::RectCollider& collider) const { collider.setShape(getRect(colliderName)); }

private:
    double width_;
    double height_;
    base::Point pivot_;
    std::shared_ptr<const display::Texture> emptyTexture_;
    std::map<std::string, base::Point, std::less<>> anchors_;
    std::map<std::string, base::Rectangle, std::less<>> colliders_;
};

} // namespace frames
