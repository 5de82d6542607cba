#pragma once

#include "motion/fills.h"
#include "tiled/tile_set.h"

#include <string>
#include <vector>

namespace tiled {

/// Something that a level designer placed: an area, or a tile, whose place is its bottom left corner.
struct ObjectData : base::Rectangle {
    /// The picture of its tile, in the colour that its property "color" tells; none without a tile.
    std::shared_ptr<display::Image> getImage() const;

    /// Fill its area. The object's own properties ("color", "alpha", "scale", "level", "type", "isMirror", "color1",
    /// "color2", "alpha1", "alpha2") come before the values given here.
    void fillColor(display::QuadBatch& batch, const motion::TexturePointer& white, std::uint32_t color = 0xFFFFFF, double alpha = 1) const;
    void fillGradient(display::QuadBatch& batch, const motion::TexturePointer& white, motion::Gradient gradient = {}) const;
    void fillWithTextures(display::QuadBatch& batch, std::span<const motion::TexturePointer> textures, std::uint32_t color = 0xFFFFFF,
        double alpha = 1, double scale = 1) const;

    std::string name;
    std::string type;
    double rotation = 0;
    const Tile* tile = nullptr;
    Properties properties;
};

struct ObjectGroup {
    std::string name;
    double alpha = 1;
    bool visible = true;
    Properties properties;
    std::vector<ObjectData> objectList; ///< in the order of the document
};

} // namespace tiled
