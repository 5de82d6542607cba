#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace assets {

/// One sprite as an SVG document of its own. Its size is in units of the game.
struct Drawing {
    std::string name;
    std::string document;
    double width;
    double height;
};

/// The sprites of an SVG sheet: its top-level groups whose id holds a "/" or that tell a `data-size="WIDTH HEIGHT"`.
/// `shared` is the folder with the styles and forms that every sheet may use. A terrain sheet ("forest_tiles.svg")
/// holds no sprites, only the parts from which the shared tile cells are put together.
std::vector<Drawing> readSheet(const std::filesystem::path& sheet, const std::filesystem::path& shared);

} // namespace assets
