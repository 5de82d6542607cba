#pragma once

#include "display/quad.h"
#include "tiled/object_group.h"
#include "tiled/tile_layer.h"

namespace tiled {

/// A level drawn in the Tiled map editor: orthogonal, finite, its layers saved as XML or as Base64, plain or packed by
/// zlib. A tile set is one of those given, or stands in the map itself.
struct TiledMap {
    /// A map that can't be read gives an error that names the map, the layer or group, and the cell or object.
    static base::Result<TiledMap> read(std::string name, std::string_view document, const TileSets& tileSets);

    /// The last of that name in the document. Without it the level can't be built, so none is an error.
    const TileLayer& getLayerByName(std::string_view layerName) const;
    const ObjectGroup& getObjectGroupByName(std::string_view groupName) const;
    /// For groups that a map may leave out.
    const ObjectGroup* findObjectGroup(std::string_view groupName) const;

    /// By its number in the map, which belongs to the last tile set that begins at or before it, as in the editor: a set
    /// may have grown since the map was saved. None if that set has no such tile.
    const Tile* getTile(std::uint32_t gid) const;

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

    struct UsedSet {
        std::uint32_t firstgid;
        std::shared_ptr<const TileSet> tiles;
    };
    std::vector<UsedSet> tileSets;
};

} // namespace tiled
