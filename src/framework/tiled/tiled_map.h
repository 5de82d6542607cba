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
    /// object. The pictures of its first tile set come from the first atlas,
    /// and so on; an atlas may be none. Without atlases they come from those of the tile sets. A list of names calls the
    /// tile sets otherwise.
    void load(std::string_view document, const TileSets& tileSets, Atlases atlasList = {}, std::span<const std::string> styleNameList = {});
    /// The same over several displayed frames. Its size and properties are there at once, the rest when the loader is
    /// done. Until then map and tile sets stay where they are.
    std::shared_ptr<cycle::GroupFuncLoader> getLoader(std::string_view document, const TileSets& tileSets, Atlases atlasList = {},
        std::span<const std::string> styleNameList = {});

    /// The last of that name in the document. Without it the level can't be built, so none is an error.
    const TileLayer& getLayerByName(std::string_view layerName) const;
    const ObjectGroup& getObjectGroupByName(std::string_view groupName) const;
    /// For groups that a map may leave out.
    const ObjectGroup* findObjectGroup(std::string_view groupName) const;

    /// By its number in the map; none if there is no such tile.
    const Tile* getTile(std::uint32_t gid) const;
    /// One more tile, under its id. One that is taken is an error.
    void setTile(Tile tile);
    /// Gives a tile the properties of a "tile" element.
    void setTileDetail(std::uint32_t gid, const pugi::xml_node& tileElement);

    /// The background colour on the whole map.
    std::shared_ptr<display::Quad> getBackgroundQuad() const;
    std::shared_ptr<display::Image> getBackgroundImageWith(motion::TexturePointer whiteTexture) const;
    /// As large as the map.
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
