#pragma once

#include "picture.h"

#include <filesystem>
#include <string>
#include <vector>

namespace assets {

/// A picture of an atlas without its transparent rim, and the frame (its whole canvas) around it.
struct Sprite {
    std::string name;
    Picture picture;
    int left; ///< where the picture begins on its canvas
    int top;
    int frameWidth;
    int frameHeight;
    double scale; ///< pixels that make one unit of the game
};

/// Cuts off the transparent rim, but for one pixel that lets the edge fade out when the sprite is scaled.
Sprite trimmed(std::string name, const Picture& canvas, double scale);

/// Packs the sprites into as many pages as they need and writes them: FOLDER/NAME.xml lists the sprites,
/// FOLDER/NAME-0.png and so on are the pages. All numbers are pixels; `scale` pixels make one unit of the game,
/// unless a sprite tells a scale of its own. With pages for each folder, "forest/tree" and "ice/tree" never share one:
/// the game reads only what it shows.
enum class Pages {
    common,
    ofFolders
};
void writeAtlas(
    const std::filesystem::path& folder, const std::string& name, double scale, const std::vector<Sprite>& sprites, Pages pages);

} // namespace assets
