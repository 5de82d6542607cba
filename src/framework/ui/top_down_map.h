#pragma once

#include "display/container.h"
#include "display/texture.h"

#include <map>
#include <utility>

namespace ui {

/// A small map of a large level. Whole cells of the level carry marks, which are drawn once they are revealed.
class TopDownMap : public display::Container {
public:
    /// The size of a cell in the level, and on the map.
    TopDownMap(double locationSize, double cellSize);

    /// Marks are bits, each with its picture. Those added later lie above the others.
    void addTextureType(std::uint32_t type, std::shared_ptr<const display::Texture> texture, double scale = 1);

    enum class Shown {
        later,
        now
    };
    void addLocation(double x, double y, std::uint32_t type, Shown shown = Shown::later);
    /// What was never added there is not shown.
    void revealLocation(double x, double y, std::uint32_t type);

    /// The middle of the cell on the map.
    base::Point middleOf(double x, double y) const;

private:
    using Cell = std::pair<int, int>;
    struct Marks {
        std::uint32_t present = 0;
        std::uint32_t revealed = 0;
    };
    struct Type {
        std::shared_ptr<const display::Texture> texture;
        double scale;
        display::Container& layer;
    };

    Cell cellAt(double x, double y) const;

    double locationSize_;
    double cellSize_;
    std::map<std::uint32_t, Type> types_;
    std::map<Cell, Marks> marks_;
};

} // namespace ui
