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

using Atlases = std::span<const display::TextureAtlas* const>;

struct Tile {
    /// Shows the tile with its upper left corner at the image's position. A tile without a picture shows nothing.
    std::shared_ptr<display::Image> image() const;
    /// The texture of the tile, or none.
    std::shared_ptr<const display::Texture> texture() const;
    /// Sets the atlases. Its picture comes from the first one that has it. A tile that only marks something needs none.
    void setAtlases(Atlases atlases);
    /// Takes over the properties that a tile set gives it.
    void setDetails(const pugi::xml_node& tileElement) { properties = Properties(tileElement); }

    std::string picture = {}; ///< the name of its texture
    double width = 0;
    double height = 0;
    base::Point pivot = {};
    std::string grid = {}; ///< the picture from which it is cut where it has none of its own
    base::Point cell = {}; ///< its upper left corner there
    const display::TextureAtlas* atlas = nullptr; ///< none for a tile that only marks something
    Properties properties = {};
    std::uint32_t id = 0; ///< its number in its map
    mutable bool isMissed = false; ///< whether the log has told that its picture is missing
};

/// What stands in the sources of a tile set's pictures before the names of their textures, and what to put there.
struct PicturePath {
    std::string_view replaceFilePath = {}; ///< it is replaced where it first occurs
    std::string_view replaceWith = {};
};

/// The tiles of one TSX document, by their ids in it.
class TileSet {
public:
    /// The source "objects.psd/sign/wood.png" names the texture "objects.psd/sign/wood". Where one picture holds the whole
    /// set, as "ice_tiles.png", its cells have the textures "ice_tiles/0", "ice_tiles/1" ..., or are cut from "ice_tiles".
    static base::Result<TileSet> read(std::string_view document, Atlases atlases = {}, const PicturePath& path = {});
    /// Does the same for a set that stands within a map.
    static base::Result<TileSet> read(const pugi::xml_node& element, Atlases atlases = {}, const PicturePath& path = {});

    const std::map<std::uint32_t, Tile>& tiles() const { return tiles_; }

private:
    bool loadTilesetImage(const pugi::xml_node& image, const Tile& cell, const PicturePath& path);
    void loadImageCollection(const pugi::xml_node& element, const Tile& cell, const PicturePath& path);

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

    /// Adds a tile set, in place of an earlier one of that name.
    base::Result<base::Done> addTileSet(std::string fileName, std::string_view document, const PicturePath& path = {});
    /// The tile set of this name, or none.
    std::shared_ptr<const TileSet> getTileSet(std::string_view fileName) const;

private:
    std::vector<const display::TextureAtlas*> atlases_;
    std::map<std::string, std::shared_ptr<const TileSet>, std::less<>> sets_;
};

/// Reads all tile sets of a folder. Its maps stand in a folder within it, its pictures in another one, "pictures".
base::Result<TileSets> readTileSets(const std::filesystem::path& folder, Atlases atlases = {});

} // namespace tiled
