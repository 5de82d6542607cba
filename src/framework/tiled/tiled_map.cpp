#include "tiled/tiled_map.h"

#include "base/encoding.h"

#include <pugixml.hpp>

#include <algorithm>
#include <charconv>
#include <cstring>
#include <stdexcept>

namespace tiled {

namespace {

    /// The place where a map is broken; whoever knows more of it puts it in front.
    struct MapError : std::runtime_error {
        using std::runtime_error::runtime_error;
    };

    constexpr std::uint32_t FLIPPED = 0xE0000000; // the editor marks mirrored and turned tiles in the highest bits

    std::uint32_t colorOf(std::string_view text) // "#rrggbb"
    {
        std::uint32_t color = 0;
        if (text.size() >= 7)
            std::from_chars(text.data() + 1, text.data() + 7, color, 16);
        return color;
    }

    std::vector<std::uint32_t> readCells(const pugi::xml_node& data)
    {
        const std::string_view encoding = data.attribute("encoding").value();
        const std::string_view compression = data.attribute("compression").value();
        std::vector<std::uint32_t> cells;
        if (encoding.empty()) {
            for (const auto& cell : data.children())
                cells.push_back(cell.attribute("gid").as_uint());
            return cells;
        }
        if (encoding != "base64" || (!compression.empty() && compression != "zlib"))
            throw MapError("cells must be saved as XML or as Base64, plain or packed by zlib");
        auto bytes = base::decodeBase64(data.text().get());
        if (bytes && !compression.empty())
            bytes = base::inflated(*bytes);
        if (!bytes)
            throw MapError("the cells are damaged");
        cells.resize(bytes->size() / 4);
        std::memcpy(cells.data(), bytes->data(), cells.size() * 4);
        return cells;
    }

    class Reader {
    public:
        Reader(TiledMap& map, const TileSets& tileSets)
            : map_(map)
            , tileSets_(tileSets)
        {
        }

        void read(const pugi::xml_node& root)
        {
            map_.mapWidth = root.attribute("width").as_uint();
            map_.mapHeight = root.attribute("height").as_uint();
            map_.tilewidth = root.attribute("tilewidth").as_double();
            map_.tileheight = root.attribute("tileheight").as_double();
            map_.backgroundcolor = colorOf(root.attribute("backgroundcolor").value());
            map_.properties = Properties(root);
            if (!map_.mapWidth || !map_.mapHeight || !(map_.tilewidth > 0) || !(map_.tileheight > 0))
                throw MapError("the map has no size");
            for (const auto& element : root.children("tileset"))
                useTileSet(element);
            for (const auto& element : root.children("layer"))
                readLayer(element);
            for (const auto& element : root.children("objectgroup"))
                readObjectGroup(element);
        }

    private:
        void useTileSet(const pugi::xml_node& element)
        {
            const std::string source = element.attribute("source").value();
            const std::string name = source.empty() ? element.attribute("name").value() : source;
            TiledMap::UsedSet set { element.attribute("firstgid").as_uint(), tileSets_.getTileSet(source) };
            if (source.empty()) {
                auto own = TileSet::read(element, tileSets_.atlases());
                if (!own)
                    throw MapError("tile set \"" + name + "\": " + own.error());
                set.tiles = std::make_shared<const TileSet>(std::move(*own));
            } else if (!set.tiles)
                throw MapError("there is no tile set \"" + source + "\"");
            if (set.tiles->count() == 0)
                return;
            for (const TiledMap::UsedSet& other : map_.tileSets) {
                if (set.firstgid == other.firstgid)
                    throw MapError("Duplicate tile id: the tile set \"" + name + "\" begins at the same number as another one");
            }
            map_.tileSets.push_back(std::move(set));
        }

        const Tile& tileOf(std::uint32_t gid) const
        {
            if (const Tile* tile = map_.getTile(gid))
                return *tile;
            throw MapError(gid & FLIPPED ? "tiles can't be mirrored or turned" : "there is no tile " + std::to_string(gid));
        }

        void readLayer(const pugi::xml_node& element)
        {
            TileLayer layer { element.attribute("name").value(), element.attribute("opacity").as_double(1),
                element.attribute("visible").as_bool(true), Properties(element), {} };
            const std::string place = "layer \"" + layer.name + "\": ";
            try {
                const std::vector<std::uint32_t> cells = readCells(element.child("data"));
                if (cells.size() != std::size_t(map_.mapWidth) * map_.mapHeight)
                    throw MapError("it has " + std::to_string(cells.size()) + " cells instead of "
                        + std::to_string(std::size_t(map_.mapWidth) * map_.mapHeight));
                for (std::size_t index = 0; index < cells.size(); ++index) {
                    if (cells[index])
                        layer.tileDataList.push_back(readCell(index, cells[index]));
                }
            } catch (const MapError& error) {
                throw MapError(place + error.what());
            }
            map_.layers.push_back(std::move(layer));
        }

        TileData readCell(std::size_t index, std::uint32_t gid) const
        {
            const std::size_t column = index % map_.mapWidth;
            const std::size_t row = index / map_.mapWidth;
            try {
                return { column * map_.tilewidth, row * map_.tileheight, &tileOf(gid) };
            } catch (const MapError& error) {
                throw MapError("cell " + std::to_string(column) + "," + std::to_string(row) + ": " + error.what());
            }
        }

        void readObjectGroup(const pugi::xml_node& element)
        {
            ObjectGroup group { element.attribute("name").value(), element.attribute("opacity").as_double(1),
                element.attribute("visible").as_bool(true), Properties(element), {}, element.attribute("color").as_uint() };
            for (const auto& object : element.children("object")) {
                try {
                    group.objectList.push_back(readObject(object));
                } catch (const MapError& error) {
                    throw MapError("group \"" + group.name + "\": object at " + object.attribute("x").value() + ","
                        + object.attribute("y").value() + ": " + error.what());
                }
            }
            map_.groups.push_back(std::move(group));
        }

        ObjectData readObject(const pugi::xml_node& element) const
        {
            ObjectData object;
            object.x = element.attribute("x").as_double();
            object.y = element.attribute("y").as_double();
            object.width = element.attribute("width").as_double();
            object.height = element.attribute("height").as_double();
            object.name = element.attribute("name").value();
            object.type = element.attribute("type").value();
            object.rotation = element.attribute("rotation").as_double();
            object.properties = Properties(element);
            if (const auto visible = element.attribute("visible"))
                object.visible = std::string_view(visible.value()) == "true";
            if (const auto gid = element.attribute("gid")) {
                object.tile = &tileOf(gid.as_uint());
                object.id = static_cast<std::int32_t>(gid.as_uint());
            }
            return object;
        }

        TiledMap& map_;
        const TileSets& tileSets_;
    };

    template <class Named>
    const Named* findLast(const std::vector<Named>& list, std::string_view name)
    {
        const auto found = std::find_if(list.rbegin(), list.rend(), [&](const Named& item) { return item.name == name; });
        return found == list.rend() ? nullptr : &*found;
    }

} // namespace

base::Result<TiledMap> TiledMap::read(std::string name, std::string_view text, const TileSets& tileSets)
{
    pugi::xml_document document;
    const auto result = document.load_buffer(text.data(), text.size());
    if (!result)
        return base::Error { name + " is no XML document: " + result.description() };
    TiledMap map;
    map.name = std::move(name);
    try {
        Reader(map, tileSets).read(document.child("map"));
    } catch (const MapError& error) {
        return base::Error { "Map " + map.name + ": " + error.what() + "." };
    }
    return map;
}

const Tile* TiledMap::getTile(std::uint32_t gid) const
{
    const UsedSet* owner = nullptr;
    for (const UsedSet& set : tileSets) {
        if (set.firstgid <= gid && (!owner || set.firstgid > owner->firstgid))
            owner = &set;
    }
    return owner ? owner->tiles->getTile(gid - owner->firstgid) : nullptr;
}

std::shared_ptr<display::Quad> TiledMap::getBackgroundQuad() const
{
    return std::make_shared<display::Quad>(mapWidth * tilewidth, mapHeight * tileheight, backgroundcolor);
}

std::shared_ptr<display::Image> TiledMap::getBackgroundImageWith(motion::TexturePointer whiteTexture) const
{
    auto image = std::make_shared<display::Image>(std::move(whiteTexture), mapWidth * tilewidth, mapHeight * tileheight);
    image->setColor(backgroundcolor);
    return image;
}

display::Node& TiledMap::setSizeTo(display::Node& picture) const
{
    picture.setWidth(mapWidth * tilewidth);
    picture.setHeight(mapHeight * tileheight);
    return picture;
}

const TileLayer& TiledMap::getLayerByName(std::string_view layerName) const
{
    if (const TileLayer* layer = findLast(layers, layerName))
        return *layer;
    throw std::runtime_error("Map " + name + ": there is no layer \"" + std::string(layerName) + "\".");
}

const ObjectGroup& TiledMap::getObjectGroupByName(std::string_view groupName) const
{
    if (const ObjectGroup* group = findObjectGroup(groupName))
        return *group;
    throw std::runtime_error("Map " + name + ": there is no group \"" + std::string(groupName) + "\".");
}

const ObjectGroup* TiledMap::findObjectGroup(std::string_view groupName) const
{
    return findLast(groups, groupName);
}

} // namespace tiled
