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
    /// Makes an image of the tile, with the offset of the tile set as its pivot. Without a texture, the image shows
    /// nothing.
    std::shared_ptr<display::Image> image() const;
    /// The texture of the tile, or null.
    std::shared_ptr<const display::Texture> texture() const;
    /// Sets `atlas` to the first of these that has `picture` or `grid`. If none has, `atlas` is null: tiles that only mark
    /// something need no picture.
    void setAtlases(Atlases atlases);
    /// Reads the tile's properties from a "tile" element.
    void setDetails(const pugi::xml_node& tileElement) { properties = Properties(tileElement); }

    std::string picture = {}; ///< the name of its texture
    double width = 0;
    double height = 0;
    base::Point pivot = {};
    std::string grid = {}; ///< the picture of the whole set, from which the tile is cut if it has no texture of its own
    base::Point cell = {}; ///< the tile's upper left corner in `grid`
    const display::TextureAtlas* atlas = nullptr; ///< null if no atlas has the picture
    Properties properties = {};
    std::uint32_t id = 0; ///< its number in a `TiledMap`; 0 in a `TileSet`
    mutable bool isMissed = false; ///< whether the missing picture was already logged
};

/// Converts the path of a picture in a tile set to the name of its texture, by replacing a part of the path.
struct PicturePath {
    std::string_view replaceFilePath = {}; ///< the part to replace, where it first occurs
    std::string_view replaceWith = {};
};

/// The tiles of one TSX document, by their ids in it.
class TileSet {
public:
    /// Reads a TSX document. A tile with its own picture, such as "objects.psd/sign/wood.png", has the texture
    /// "objects.psd/sign/wood". If one picture holds all tiles, such as "ice_tiles.png", they have the textures
    /// "ice_tiles/0", "ice_tiles/1" and so on. A tile that lacks this texture is cut out of the texture "ice_tiles".
    static base::Result<TileSet> read(std::string_view document, Atlases atlases = {}, const PicturePath& path = {});
    /// Does the same for a tile set that is part of a map document.
    static base::Result<TileSet> read(const pugi::xml_node& element, Atlases atlases = {}, const PicturePath& path = {});

    const std::map<std::uint32_t, Tile>& tiles() const { return tiles_; }

private:
    bool loadTilesetImage(const pugi::xml_node& image, const Tile& cell, const PicturePath& path);
    void loadImageCollection(const pugi::xml_node& element, const Tile& cell, const PicturePath& path);

    std::map<std::uint32_t, Tile> tiles_;
};

/// The tile sets that maps can use, stored by the path that maps use for them, such as "../forest_tiles.tsx".
class TileSets {
public:
    TileSets() = default;
    /// The pictures of all tiles are looked for in these atlases, which must outlive the tiles.
    explicit TileSets(Atlases atlases)
        : atlases_(atlases.begin(), atlases.end())
    {
    }

    Atlases atlases() const { return atlases_; }

    /// Adds a tile set. It replaces an earlier one with the same name.
    base::Result<base::Done> addTileSet(std::string fileName, std::string_view document, const PicturePath& path = {});
    /// The tile set of this name, or null.
    std::shared_ptr<const TileSet> getTileSet(std::string_view fileName) const;

private:
    std::vector<const display::TextureAtlas*> atlases_;
    std::map<std::string, std::shared_ptr<const TileSet>, std::less<>> sets_;
};

/// Reads all tile sets of a folder. The maps must be in one subfolder, and the pictures in another, "pictures".
base::Result<TileSets> readTileSets(const std::filesystem::path& folder, Atlases atlases = {});

} // namespace tiled
