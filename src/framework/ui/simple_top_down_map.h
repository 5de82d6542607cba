#pragma once

#include "display/container.h"
#include "display/texture.h"

#include <map>
#include <utility>

namespace ui {

/// A small map of a large level. Each cell of the level can have marks, which are drawn once they are revealed.
class SimpleTopDownMap : public display::Container {
public:
    /// `locationWidth` and `locationHeight` are the size of a cell in the level. The other two sizes are those of the
    /// pictures, which are drawn at `textureScale`.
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
    /// Converts a position in the level to a position on the map.
    base::Point getLocation(base::Point place, Snap snap) const;

    /// Adds a type of mark: a bit and its picture. Types that are added later are drawn above the others.
    void addTextureType(std::uint32_t type, std::shared_ptr<const display::Texture> texture);

    enum class Shown {
        later,
        now
    };
    void addLocation(base::Point place, std::uint32_t type, Shown shown = Shown::later);
    /// Shows the mark of this type at a place, if it was added there.
    void revealLocation(base::Point place, std::uint32_t type);

    /// Adds another node to the map, above the marks of all types added so far.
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
