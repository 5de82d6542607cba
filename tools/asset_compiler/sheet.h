#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace assets {

constexpr double SCALE = 2; ///< pixels that make one unit of the game

/// One sprite as an SVG document of its own. Its size is in units of the game.
struct Drawing {
    std::string name;
    std::string document;
    double width;
    double height;
    double scale = SCALE; ///< more for what the game shows enlarged: `data-scale` of the sheet
};

/// The sprites of an SVG sheet: its top-level groups whose id holds a "/" or that tell a `data-size="WIDTH HEIGHT"`.
/// `shared` is the folder with the styles and forms that every sheet may use. A terrain sheet ("forest_tiles.svg")
/// holds no sprites, only the parts from which the shared tile cells are put together.
std::vector<Drawing> readSheet(const std::filesystem::path& sheet, const std::filesystem::path& shared);

} // namespace assets
