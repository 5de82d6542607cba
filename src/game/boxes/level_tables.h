#pragma once

#include "catalog/map_icon.h"

#include <span>

namespace boxes {

/// One level that the player can choose. The key is also the name of its map.
struct LevelEntry {
    const char* key;
    const char* label;
    catalog::MapIcon icon;
};

/// A list of levels and how many of them stand in each column.
struct LevelTable {
    std::span<const LevelEntry> levels;
    std::span<const int> pattern;
};

const LevelTable& levelTable();
const LevelTable& challengeTable();

} // namespace boxes
