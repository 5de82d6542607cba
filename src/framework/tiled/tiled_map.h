#pragma once

#include "tiled/object_group.h"
#include "tiled/tile_layer.h"

namespace tiled {

/// A level drawn in the Tiled map editor: orthogonal, finite, its layers saved as XML or as Base64, plain or packed by
/// zlib. Its tiles belong to the tile sets, which must outlive it.
struct TiledMap {
    /// A map that can't be read gives an error that names the map, the layer or group, and the cell or object.
    static base::Result<TiledMap> read(std::string name, std::string_view document, const TileSets& tileSets);

    /// The last of that name in the document. Without it the level can't be built, so none is an error.
    const TileLayer& getLayerByName(std::string_view layerName) const;
    const ObjectGroup& getObjectGroupByName(std::string_view groupName) const;
    /// For groups that a map may leave out.
    const ObjectGroup* findObjectGroup(std::string_view groupName) const;

    std::string name;
    std::uint32_t mapWidth = 0; ///< in cells
    std::uint32_t mapHeight = 0;
    double tilewidth = 0;
    double tileheight = 0;
    std::uint32_t backgroundcolor = 0;
    Properties properties;
    std::vector<TileLayer> layers;
    std::vector<ObjectGroup> groups;
};

} // namespace tiled
