#pragma once

#include "cycle/func_loader.h"
#include "display/quad.h"
#include "tiled/object_group.h"
#include "tiled/tile_layer.h"

#include <unordered_map>

namespace tiled {

/// A level drawn in the Tiled map editor: orthogonal, finite, its layers saved as XML or as Base64, plain or packed by
/// zlib. A tile set is one of those given, or stands in the map itself.
struct TiledMap {
    TiledMap() = default;
    explicit TiledMap(std::string name)
        : name(std::move(name))
    {
    }
    // Cells and objects know the tiles of their map.
    TiledMap(TiledMap&&) = default;
    TiledMap& operator=(TiledMap&&) = default;

    /// Reads an empty map. What is wrong with it is thrown, with the names of the map, the layer or group, and the cell or
    /// object. The pictures of its first tile set come from the first atlas, and so on; an atlas may be none. Without atlases
    /// they come from those of the tile sets. `styleNameList` can give the tile sets other names.
    void load(std::string_view document, const TileSets& tileSets, Atlases atlasList = {}, std::span<const std::string> styleNameList = {});
    /// Does the same over several displayed frames. Its size and properties are there at once, the rest when the loader is
    /// done. Until then map and tile sets stay where they are.
    std::shared_ptr<cycle::GroupFuncLoader> getLoader(std::string_view document, const TileSets& tileSets, Atlases atlasList = {},
        std::span<const std::string> styleNameList = {});

    /// The last layer or group of that name in the document. These throw if there is none, since the level can't be built
    /// without it.
    const TileLayer& getLayerByName(std::string_view layerName) const;
    const ObjectGroup& getObjectGroupByName(std::string_view groupName) const;
    /// The group of this name, which a map may leave out, or none.
    const ObjectGroup* findObjectGroup(std::string_view groupName) const;

    /// The tile with this number in the map, or none.
    const Tile* getTile(std::uint32_t gid) const;
    /// Adds a tile under its id. Throws if that is taken.
    void setTile(Tile tile);
    /// Gives a tile the properties of a "tile" element.
    void setTileDetail(std::uint32_t gid, const pugi::xml_node& tileElement);

    /// Makes a quad of the background colour, as large as the map.
    std::shared_ptr<display::Quad> getBackgroundQuad() const;
    std::shared_ptr<display::Image> getBackgroundImageWith(motion::TexturePointer whiteTexture) const;
    /// Makes a picture as large as the map.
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
