#pragma once

#include "motion/fills.h"
#include "tiled/tile_set.h"

#include <string>
#include <vector>

namespace tiled {

/// A cell that holds a tile. Its position is the top left corner of the cell in the map.
struct TileData {
    double x;
    double y;
    const Tile* tile;
};

struct TileLayer {
    /// Makes one picture of all its tiles, except those of type "skip".
    std::shared_ptr<display::QuadBatch> showTiles() const;
    /// Adds these tiles to another picture.
    void showTiles(motion::FillParent parent) const;

    std::string name;
    double alpha = 1;
    bool visible = true;
    Properties properties;
    std::vector<TileData> tileDataList; ///< row by row, without the empty cells
};

} // namespace tiled
