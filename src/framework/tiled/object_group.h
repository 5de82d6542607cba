#pragma once

#include "display/container.h"
#include "motion/fills.h"
#include "tiled/tile_set.h"

#include <functional>
#include <string>
#include <vector>

namespace tiled {

/// An object that a level designer placed: an area, or a tile whose position is its bottom left corner.
struct ObjectData : base::Rectangle {
    /// These give a picture the position of the object, its size, or both.
    display::Node& setPointTo(display::Node& picture) const;
    display::Node& setSizeTo(display::Node& picture) const;
    display::Node& setRectTo(display::Node& picture) const { return setSizeTo(setPointTo(picture)); }

    /// Makes an image of the object's tile, tinted by the object's property "color". Returns null if the object has no
    /// tile. The image is added to `parent`, if given.
    std::shared_ptr<display::Image> getImage(base::Point offset = {}, display::Container* parent = nullptr) const;

    /// These fill the object's area. The object's own properties ("color", "alpha", "scale", "level", "type", "isMirror",
    /// "color1", "color2", "alpha1", "alpha2") take precedence over the arguments.
    void fillColor(motion::FillParent parent, const motion::TexturePointer& white, std::uint32_t color = 0xFFFFFF, double alpha = 1,
        base::Point offset = {}) const;
    void fillGradient(
        motion::FillParent parent, const motion::TexturePointer& white, motion::Gradient gradient = {}, base::Point offset = {}) const;
    void fillWithTextures(motion::FillParent parent, std::span<const motion::TexturePointer> textures, std::uint32_t color = 0xFFFFFF,
        double alpha = 1, double scale = 1, base::Point offset = {}) const;

    std::string name;
    std::string type;
    double rotation = 0;
    std::int32_t id = -1; ///< the number of its tile in the map, or -1
    bool visible = true;
    const Tile* tile = nullptr;
    Properties properties;
};

struct ObjectGroup {
    /// Shows one object by adding nodes to the group.
    using ShowObjectFunc = std::function<void(const ObjectData& object, display::Container& group)>;

    /// Makes a container with the tile images of all objects, or with whatever the function adds for each object.
    std::shared_ptr<display::Container> showObjects(const ShowObjectFunc& showObjectFunc = {}) const;
    std::vector<base::Rectangle> exportAsRectList() const { return { objectList.begin(), objectList.end() }; }

    std::string name;
    double alpha = 1;
    bool visible = true;
    Properties properties;
    std::vector<ObjectData> objectList; ///< in the order of the document
    std::uint32_t color = 0; ///< the attribute "color" if it is a plain number; "#rrggbb" is read as 0
};

// These functions change the children of a group.

/// Multiplies the positions of the children by the speeds at which their plane scrolls. On a plane that scrolls at half the
/// speed of the level, a picture must stand half as far to the right, or it would come into view too late.
void offsetChildrenWithScrollRatio(display::Container& group, double hScrollSpeed, double vScrollSpeed = 1);
void setChildrenColor(display::Container& group, std::uint32_t color = 0xFFFFFF);
void setChildrenScale(display::Container& group, double scale = 1);

} // namespace tiled
