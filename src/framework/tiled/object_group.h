#pragma once

#include "tiled/tile_set.h"

#include <string>
#include <vector>

namespace tiled {

/// Something that a level designer placed: an area, or a tile, whose place is its bottom left corner.
struct ObjectData : base::Rectangle {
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
