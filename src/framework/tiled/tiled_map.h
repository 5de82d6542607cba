#pragma once

#include "cycle/func_loader.h"
#include "display/quad.h"
#include "tiled/object_group.h"
#include "tiled/tile_layer.h"

#include <unordered_map>

namespace tiled {

/// A level drawn in the Tiled map editor: orthogonal, finite, its layers saved as XML or as Base64, plain or packed by
/// zlib. Its tile sets are separate documents or part of the map.
struct TiledMap {
    TiledMap() = default;
    explicit TiledMap(std::string name)
        : name(std::move(name))
    {
    }
    // A map can be moved but not copied, since its cells and objects point to its own tiles.
    TiledMap(TiledMap&&) = default;
    TiledMap& operator=(TiledMap&&) = default;

    /// Reads a document into this map, which must be empty. Errors are thrown; they name the map, the layer or group, and
    /// the cell or object.
    ///
    /// The tiles take their pictures from the atlases of `tileSets`. If `atlasList` is given, it replaces them: its first
    /// atlas is for the first tile set of the map, and so on. `styleNameList`, which needs an `atlasList` of the same
    /// length, gives the tile sets other names in errors and warnings.
    void load(std::string_view document, const TileSets& tileSets, Atlases atlasList = {}, std::span<const std::string> styleNameList = {});
    /// Does the same over several displayed frames. The size and the properties of the map are set at once, the rest when
    /// the loader is done. Until then, the map and `tileSets` must not be moved or destroyed.
    std::shared_ptr<cycle::GroupFuncLoader> getLoader(std::string_view document, const TileSets& tileSets, Atlases atlasList = {},
        std::span<const std::string> styleNameList = {});

    /// The last layer or group of that name in the document. These throw if there is none, since the level can't be built
    /// without it.
    const TileLayer& getLayerByName(std::string_view layerName) const;
    const ObjectGroup& getObjectGroupByName(std::string_view groupName) const;
    /// The last group of this name, or null if the map has none.
    const ObjectGroup* findObjectGroup(std::string_view groupName) const;

    /// The tile with this number in the map, or null.
    const Tile* getTile(std::uint32_t gid) const;
    /// Adds a tile under its id. Throws if the id is taken.
    void setTile(Tile tile);
    /// Gives a tile the properties of a "tile" element.
    void setTileDetail(std::uint32_t gid, const pugi::xml_node& tileElement);

    /// Makes a quad of the background colour, as large as the map.
    std::shared_ptr<display::Quad> getBackgroundQuad() const;
    std::shared_ptr<display::Image> getBackgroundImageWith(motion::TexturePointer whiteTexture) const;
    /// Resizes a picture to the size of the map.
    display::Node& setSizeTo(display::Node& picture) const;

    std::string name;
    std::uint32_t mapWidth = 0; ///< in cells
    std::uint32_t mapHeight = 0;
    double tilewidth = 0;
    double tileheight = 0;
    std::uint32_t backgroundcolor = 0;
    Properties properties;
    std::vector<TileLayer> layers;
    std::vector<ObjectGroup> groups;

private:
    std::unordered_map<std::uint32_t, Tile> tiles_;
};

} // namespace tiled
