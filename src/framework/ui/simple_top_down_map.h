#pragma once

#include "display/container.h"
#include "display/texture.h"

#include <map>
#include <utility>

namespace ui {

/// A small map of a large level. Whole cells of the level carry marks, which are drawn once they are revealed.
class SimpleTopDownMap : public display::Container {
public:
    /// The size of a cell in the level, and of the pictures, which are drawn at this scale.
    SimpleTopDownMap(double locationWidth, double locationHeight, double textureWidth, double textureHeight, double textureScale = 1);

    double locationWidth() const { return locationWidth_; }
    double locationHeight() const { return locationHeight_; }
    /// The size of a cell on the map.
    double textureWidth() const { return textureWidth_; }
    double textureHeight() const { return textureHeight_; }

    enum class Snap {
        no,
        toTile // the corner of the cell
    };
    /// The place on the map for a place in the level.
    base::Point getLocation(base::Point place, Snap snap) const;

    /// Marks are bits, each with its picture. Those added later lie above the others.
    void addTextureType(std::uint32_t type, std::shared_ptr<const display::Texture> texture);

    enum class Shown {
        later,
        now
    };
    void addLocation(base::Point place, std::uint32_t type, Shown shown = Shown::later);
    /// Shows marks at a place, as far as they were added there.
    void revealLocation(base::Point place, std::uint32_t type);

    /// Puts something else on the map, above the marks of the types so far.
    void addChildLocateAt(std::shared_ptr<display::Node> displayObject, base::Point place, Snap snap = Snap::no);

private:
    using Cell = std::pair<int, int>;
    struct Marks {
        std::uint32_t present = 0;
        std::uint32_t revealed = 0;
    };
    struct Type {
        std::shared_ptr<const display::Texture> texture;
        display::Container& layer;
    };

    Cell cellAt(base::Point place) const;

    double locationWidth_;
    double locationHeight_;
    double textureWidth_;
    double textureHeight_;
    double textureScale_;
    std::map<std::uint32_t, Type> types_;
    std::map<Cell, Marks> marks_;
};

} // namespace ui
