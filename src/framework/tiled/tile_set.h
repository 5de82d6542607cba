#pragma once

#include "base/geometry.h"
#include "base/result.h"
#include "display/image.h"
#include "display/texture_atlas.h"
#include "tiled/properties.h"

#include <cstdint>
#include <filesystem>
#include <map>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace pugi {
class xml_node;
}

namespace tiled {

struct Tile {
    /// Shows the tile with its upper left corner at the image's position. A tile without a picture shows nothing.
    std::shared_ptr<display::Image> image() const;

    std::string picture; ///< the name of its texture
    const display::TextureAtlas* atlas = nullptr; ///< that has it; none for a tile that only marks something
    double width = 0;
    double height = 0;
    base::Point pivot;
    Properties properties;
    mutable bool isMissed = false; ///< its picture, as the log has told
};

using Atlases = std::span<const display::TextureAtlas* const>;

/// The tiles of one TSX document, by their ids in it.
class TileSet {
public:
    /// The source "pictures/objects.psd/sign/wood.png" names the texture "objects.psd/sign/wood". Where one picture
    /// holds the whole set, as "pictures/ice_tiles.png", its cells have the textures "ice_tiles/0", "ice_tiles/1" ...
    static base::Result<TileSet> read(std::string_view document, Atlases atlases = {});
    /// The same for a set that stands within a map.
    static base::Result<TileSet> read(const pugi::xml_node& element, Atlases atlases = {});

    const Tile* getTile(std::uint32_t id) const;
    /// One more than the highest id.
    std::uint32_t count() const { return tiles_.empty() ? 0 : tiles_.rbegin()->first + 1; }

private:
    std::map<std::uint32_t, Tile> tiles_;
};

/// The tile sets that maps can use, by the text with which maps name them, as in "../forest_tiles.tsx".
class TileSets {
public:
    TileSets() = default;
    /// The pictures of all tiles are looked for in these atlases, which must outlive them.
    explicit TileSets(Atlases atlases)
        : atlases_(atlases.begin(), atlases.end())
    {
    }

    Atlases atlases() const { return atlases_; }

    /// Takes the place of an earlier one of that name.
    base::Result<base::Done> addTileSet(std::string fileName, std::string_view document);
    /// None for a name that was never added.
    std::shared_ptr<const TileSet> getTileSet(std::string_view fileName) const;

private:
    std::vector<const display::TextureAtlas*> atlases_;
    std::map<std::string, std::shared_ptr<const TileSet>, std::less<>> sets_;
};

/// All tile sets of a folder; its maps stand in a folder beside them.
base::Result<TileSets> readTileSets(const std::filesystem::path& folder, Atlases atlases = {});

} // namespace tiled
