/*
 * Reads a map document into the numbered tiles, layers and object groups of a map, and looks them
 * up by number or name. The document is parsed and its header read at once. Tile sets, layers and
 * groups are then read directly or become steps of a loader, in this order, because layers and
 * objects point to tiles that must already be in the map. Errors start as a `MapError`, gather
 * their place on the way out and leave with the name of the map.
 */
#include "tiled/tiled_map.h"

#include "base/encoding.h"
#include "base/log.h"
#include "base/time.h"

#include <pugixml.hpp>

#include <algorithm>
#include <charconv>
#include <cstring>
#include <limits>
#include <optional>
#include <stdexcept>

namespace tiled {

namespace {

    /// An error in a map. Callers add its place in front of the message.
    struct MapError : std::runtime_error {
        using std::runtime_error::runtime_error;
    };

    // Runs a piece and puts its place in front of a `MapError`. Nested calls build the whole path,
    // such as "layer "ground": cell 3,4: there is no tile 12". The place is a function, so its
    // text is only made when there is an error. Other exceptions pass unchanged.
    template <class Place, class Piece>
    auto readAt(const Place& place, const Piece& piece)
    {
        try {
            return piece();
        } catch (const MapError& error) {
            throw MapError(place() + ": " + error.what());
        }
    }

    /// Turns a `MapError` into an error with the name of the map.
    template <class Piece>
    void readIn(const TiledMap& map, const Piece& piece)
    {
        try {
            piece();
        } catch (const MapError& error) {
            // This is a plain `runtime_error` and no `MapError`, so an outer `readAt` or `readIn`
            // can't add a second prefix.
            throw std::runtime_error("Map " + map.name + ": " + error.what() + ".");
        }
    }

    constexpr std::uint32_t FLIPPED = 0xE0000000; // the editor marks mirrored and turned tiles in the highest bits

    // Finds a tile that a layer or an object needs, or throws. The highest bits are looked at only
    // after the search has failed, and only to choose the message.
    const Tile& tileOf(const TiledMap& map, std::uint32_t gid)
    {
        if (const Tile* tile = map.getTile(gid))
            return *tile;
        throw MapError(gid & FLIPPED ? "tiles can't be mirrored or turned" : "there is no tile " + std::to_string(gid));
    }

    // "#ff8000" gives 0xFF8000. A missing or shorter text gives 0, which is black; the size check
    // also keeps the parser within the text.
    std::uint32_t colorOf(std::string_view text) // "#rrggbb"
    {
        std::uint32_t color = 0;
        if (text.size() >= 7)
            std::from_chars(text.data() + 1, text.data() + 7, color, 16);
        return color;
    }

    // Returns the tile numbers of a layer row by row, with 0 for an empty cell. Other encodings,
    // such as CSV, are refused.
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
        // A failure of either step leaves `bytes` without a value, so one check below covers both.
        if (bytes && !compression.empty())
            bytes = base::inflated(*bytes);
        if (!bytes)
            throw MapError("the cells are damaged");
        // Four bytes make one cell, taken in the byte order of the machine. A rest of fewer than
        // four bytes is dropped: 1203 bytes give 300 cells. Copying avoids reading numbers from an
        // address that may not be aligned for them.
        cells.resize(bytes->size() / 4);
        std::memcpy(cells.data(), bytes->data(), cells.size() * 4);
        return cells;
    }

    /// Loads the cells of a layer. The first call decodes them; each later call places as many as the time limit allows.
    class LayerLoader : public cycle::FuncLoader {
    public:
        // The layer is kept as an index, since a pointer would dangle if the list of layers grew.
        // The shared document keeps `data_` valid after the reader is gone. Both functions capture
        // `this`, so a loader must not be copied or moved.
        LayerLoader(TiledMap& map, std::size_t layer, std::shared_ptr<const pugi::xml_document> document, const pugi::xml_node& data)
            : FuncLoader("...", [this] { readIn(map_, [this] { loadLayer(); }); })
            , map_(map)
            , layer_(layer)
            , document_(std::move(document))
            , data_(data)
            , columns_(data.parent().attribute("width").as_uint(map.mapWidth))
        {
            progressFunc = [this] {
                // Progress is 0 until the cells are decoded. A layer without cells is then
                // complete at once, which avoids dividing by zero and keeps `place` from being
                // called for it. Otherwise 75 of 300 cells give 0.25.
                if (!cells_ || cells_->empty())
                    return cells_ ? 1.0 : 0.0;
                return double(next_) / double(cells_->size());
            };
        }

        void loadLayer()
        {
            TileLayer& layer = map_.layers[layer_];
            // Whether `cells_` has a value decides the step: the first call only decodes, and
            // later calls continue at `next_`.
            readAt([&] { return "layer \"" + layer.name + "\""; }, [&] { cells_ ? place(*cells_, layer.tileDataList) : decode(); });
        }

    private:
        void decode()
        {
            auto cells = readCells(data_);
            const std::size_t count = std::size_t(columns_) * data_.parent().attribute("height").as_uint(map_.mapHeight);
            // A layer with no cells at all is accepted as empty. Any other must fill its
            // rectangle: 20 columns and 15 rows need 300 cells. This also proves that `columns_`
            // isn't 0 when `place` divides by it.
            if (!cells.empty() && cells.size() != count)
                throw MapError("it has " + std::to_string(cells.size()) + " cells instead of " + std::to_string(count));
            cells_ = std::move(cells);
        }

        // Needs at least one cell left, as it reads before it checks. Thus each call gets ahead by
        // one cell or more, even if the time limit is tiny.
        void place(const std::vector<std::uint32_t>& cells, std::vector<TileData>& tileDataList)
        {
            const double end = timeLimit() == UNLIMITED ? UNLIMITED : base::secondsSinceStart() + timeLimit();
            do {
                // With 20 columns, cell 45 is in column 5 of row 2; tiles of 32 by 32 put it at
                // 160,64.
                const std::size_t column = next_ % columns_;
                const std::size_t row = next_ / columns_;
                if (const std::uint32_t gid = cells[next_]) {
                    // `readAt` returns by value, so without `std::ref` it would copy the tile, and
                    // the layer would store a pointer to a temporary copy instead of the map's own
                    // tile.
                    const Tile& tile = readAt([&] { return "cell " + std::to_string(column) + "," + std::to_string(row); },
                        [&] { return std::ref(tileOf(map_, gid)); });
                    tileDataList.push_back({ column * map_.tilewidth, row * map_.tileheight, &tile });
                }
            } while (++next_ < cells.size() && (end == UNLIMITED || base::secondsSinceStart() < end));
        }

        TiledMap& map_;
        std::size_t layer_;
        std::shared_ptr<const pugi::xml_document> document_;
        pugi::xml_node data_;
        std::size_t columns_; ///< the layer's own number of columns
        std::optional<std::vector<std::uint32_t>> cells_; ///< `nullopt` before they are decoded
        std::size_t next_ = 0;
    };

    /// Reads a map piece by piece, either at once or in the steps of a loader. These steps keep the reader alive.
    class Reader : public std::enable_shared_from_this<Reader> {
    public:
        // The lists are copied because the caller's spans may be gone when the steps of a loader
        // run. The map and the tile sets are only referred to, so both must stay in place until
        // the loader has finished.
        Reader(TiledMap& map, const TileSets& tileSets, Atlases atlasList, std::span<const std::string> styleNameList)
            : map_(map)
            , tileSets_(tileSets)
            , atlasList_(atlasList.begin(), atlasList.end())
            , styleNameList_(styleNameList.begin(), styleNameList.end())
        {
            // Equal sizes let `readTileSet` use one number for both lists. Names without atlases
            // are refused too.
            if (!styleNameList_.empty() && styleNameList_.size() != atlasList_.size())
                throw std::invalid_argument("Each tile set with a name needs an atlas.");
        }

        // Parsing copies the text, so it may be freed after this call. With a loader, errors in
        // the XML, the header or the number of tile sets are thrown here, the others by the steps.
        // Layers and groups are added to those the map has, and a tile number already in use is an
        // error, so the map should start empty.
        void read(std::string_view text, cycle::GroupFuncLoader* loader = nullptr)
        {
            readIn(map_, [&] {
                if (const auto result = document_->load_buffer(text.data(), text.size()); !result)
                    throw MapError(std::string("it is no XML document: ") + result.description());
                readHeader();
                readPieces(loader);
            });
        }

    private:
        pugi::xml_node root() const { return document_->child("map"); }

        void readHeader()
        {
            map_.mapWidth = root().attribute("width").as_uint();
            map_.mapHeight = root().attribute("height").as_uint();
            map_.tilewidth = root().attribute("tilewidth").as_double();
            map_.tileheight = root().attribute("tileheight").as_double();
            map_.backgroundcolor = colorOf(root().attribute("backgroundcolor").value());
            map_.properties = Properties(root());
            // If the root isn't "map", all values read as 0 and end here too. The negated
            // comparisons also refuse NaN.
            if (!map_.mapWidth || !map_.mapHeight || !(map_.tilewidth > 0) || !(map_.tileheight > 0))
                throw MapError("the map has no size");
        }

        void readPieces(cycle::GroupFuncLoader* loader)
        {
            // Runs a piece at once, or wraps it as a step. A step runs after `read` has returned
            // and can't use its error handling, so it has its own `readIn`. Holding `self` keeps
            // the reader alive, and with it the document that the captured elements belong to.
            const auto addPiece = [&](auto piece) {
                if (!loader)
                    return piece();
                loader->addFuncObject(loader->isEmpty() ? "Load Map" : "...", [self = shared_from_this(), piece] { readIn(self->map_, piece); });
            };
            const auto beginSlice = [&] {
                if (loader)
                    loader->addFuncLoader(cycle::FuncLoader::BREAK());
            };
            for (std::size_t number = 0; const auto& element : root().children("tileset")) {
                // Tile sets and atlases are paired by their order in the document. An empty list
                // of atlases means that the tiles keep those found by their tile set.
                if (!atlasList_.empty() && number == atlasList_.size())
                    throw MapError("it has more tile sets than there are atlases");
                addPiece([this, element, number] { readTileSet(element, number); });
                ++number;
            }
            for (const auto& element : root().children("layer")) {
                // Each layer gets its place in the list now, in the order of the document, and its
                // step fills it in later by index. Until then it has no name and no tiles.
                map_.layers.emplace_back();
                beginSlice();
                addPiece([this, element, loader, layer = map_.layers.size() - 1] { readLayer(element, layer, loader); });
            }
            for (const auto& element : root().children("objectgroup")) {
                beginSlice();
                addPiece([this, element] { readObjectGroup(element); });
            }
        }

        void readTileSet(const pugi::xml_node& element, std::size_t number)
        {
            // A name from the list replaces this one in messages only; `tileSetOf` still searches
            // by the "source" of the element.
            std::string name = element.attribute(element.attribute("source") ? "source" : "name").value();
            if (!styleNameList_.empty())
                name = styleNameList_[number];
            readAt([&] { return "tile set \"" + name + "\""; },
                [&] { setTiles(*tileSetOf(element), name, element.attribute("firstgid").as_uint(), number); });
        }

        std::shared_ptr<const TileSet> tileSetOf(const pugi::xml_node& element) const
        {
            if (const auto source = element.attribute("source")) {
                if (auto set = tileSets_.getTileSet(source.value()))
                    return set;
                throw MapError("there is no such tile set");
            }
            // The set is part of the map document, so its picture paths start from the folder of
            // the map: "../pictures/ice_tiles.png" becomes "ice_tiles".
            auto own = TileSet::read(element, tileSets_.atlases(), { "../pictures/" });
            if (!own)
                throw MapError(own.error());
            return std::make_shared<const TileSet>(std::move(*own));
        }

        /// Adds the tiles of a set to the map. If the set has grown since the map was saved, its last tiles may have
        /// numbers that belong to the next set. These tiles are left out, as in the editor.
        void setTiles(const TileSet& set, const std::string& name, std::uint32_t firstgid, std::size_t number)
        {
            // The range of this set ends at the nearest higher first number, wherever that set
            // stands in the document. The last set has no real limit.
            std::uint32_t end = std::numeric_limits<std::uint32_t>::max();
            for (const auto& other : root().children("tileset")) {
                if (const std::uint32_t first = other.attribute("firstgid").as_uint(); first > firstgid)
                    end = std::min(end, first);
            }
            for (const auto& [id, tile] : set.tiles()) {
                // If this set begins at 1 and the next at 101, ids 0 to 99 are kept and 100 is the
                // first hidden one. Subtracting here, instead of adding to the id, avoids an
                // overflow. The ids are sorted, so all later ones are hidden as well.
                if (id >= end - firstgid) {
                    base::log("[WARNING] Map " + map_.name + ": tile set \"" + name + "\" has grown: the next one hides its tiles from "
                        + std::to_string(id) + " on.");
                    break;
                }
                // Sets that begin at the same number don't limit each other above, so they collide
                // here. Checking before `setTile` gives an error that names the tile set.
                if (map_.getTile(firstgid + id))
                    throw MapError("Duplicate tile id: another one begins at the same number");
                // The set is constant and may serve several maps, so the map gets its own copy
                // with its own number.
                Tile own = tile;
                own.id = firstgid + id;
                // This replaces the atlas found by the tile set, even by null if the one given for
                // this set lacks the picture.
                if (!atlasList_.empty())
                    own.setAtlases({ &atlasList_[number], 1 });
                map_.setTile(std::move(own));
            }
        }

        void readLayer(const pugi::xml_node& element, std::size_t index, cycle::GroupFuncLoader* loader)
        {
            TileLayer& layer = map_.layers[index];
            layer.name = element.attribute("name").value();
            layer.alpha = element.attribute("opacity").as_double(1);
            layer.visible = element.attribute("visible").as_bool(true);
            layer.properties = Properties(element);
            const auto cells = std::make_shared<LayerLoader>(map_, index, document_, element.child("data"));
            // In a loader, the cells become a loader of their own, which can spread them over many
            // calls.
            if (loader)
                return loader->addFuncLoader(cells);
            // Without a time limit, one call decodes and the next places all cells. An empty layer
            // is complete after the first.
            cells->setTimeLimit(cycle::FuncLoader::UNLIMITED);
            while (!cells->isCompleted())
                cells->loadLayer();
        }

        void readObjectGroup(const pugi::xml_node& element)
        {
            ObjectGroup group { element.attribute("name").value(), element.attribute("opacity").as_double(1),
                element.attribute("visible").as_bool(true), Properties(element), {}, element.attribute("color").as_uint() };
            for (const auto& object : element.children("object")) {
                const auto place = [&] {
                    return "group \"" + group.name + "\": object at " + object.attribute("x").value() + "," + object.attribute("y").value();
                };
                // The group joins the map only after all its objects are read, so an error leaves
                // no incomplete group behind.
                readAt(place, [&] { group.objectList.push_back(readObject(object)); });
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
                // Objects with a "gid" show a tile and point to the map's own copy. An unknown
                // number throws before `id` is set. That `id` is the number of the tile, not the
                // "id" attribute of the object.
                object.tile = &tileOf(map_, gid.as_uint());
                object.id = static_cast<std::int32_t>(gid.as_uint());
            }
            return object;
        }

        TiledMap& map_;
        const TileSets& tileSets_;
        std::vector<const display::TextureAtlas*> atlasList_;
        std::vector<std::string> styleNameList_;
        std::shared_ptr<pugi::xml_document> document_ = std::make_shared<pugi::xml_document>();
    };

    // Searches from the end, so the last of several items with the same name wins. Returns null if
    // there is none. The pointer leads into the list and is valid only until the list changes.
    template <class Named>
    const Named* findLast(const std::vector<Named>& list, std::string_view name)
    {
        const auto found = std::find_if(list.rbegin(), list.rend(), [&](const Named& item) { return item.name == name; });
        return found == list.rend() ? nullptr : &*found;
    }

} // namespace

void TiledMap::load(
    std::string_view document, const TileSets& sets, Atlases atlasList, std::span<const std::string> styleNameList)
{
    std::make_shared<Reader>(*this, sets, atlasList, styleNameList)->read(document);
}

std::shared_ptr<cycle::GroupFuncLoader> TiledMap::getLoader(
    std::string_view document, const TileSets& sets, Atlases atlasList, std::span<const std::string> styleNameList)
{
    auto loader = std::make_shared<cycle::GroupFuncLoader>();
    // The reader must be owned by a shared pointer, because its steps call for shared ownership of
    // it. After this line, only these steps keep it alive.
    std::make_shared<Reader>(*this, sets, atlasList, styleNameList)->read(document, loader.get());
    return loader;
}

// Returns null for an unknown number, and so also for a number with mirror bits that no tile has.
const Tile* TiledMap::getTile(std::uint32_t gid) const
{
    const auto found = tiles_.find(gid);
    return found == tiles_.end() ? nullptr : &found->second;
}

void TiledMap::setTile(Tile tile)
{
    const std::uint32_t id = tile.id;
    // An existing tile is not overwritten. This exception is no `MapError`, so it would reach the
    // caller without the name of the map.
    if (!tiles_.emplace(id, std::move(tile)).second)
        throw std::logic_error("Duplicate tile id.");
}

// Replaces all properties of the map's copy; the shared tile set stays as it is. An unknown number
// is ignored.
void TiledMap::setTileDetail(std::uint32_t gid, const pugi::xml_node& tileElement)
{
    if (const auto found = tiles_.find(gid); found != tiles_.end())
        found->second.setDetails(tileElement);
}

std::shared_ptr<display::Quad> TiledMap::getBackgroundQuad() const
{
    // The size is that of the whole grid: 20 columns of 32 make 640.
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

// For layers that must exist: a missing one throws. The reference leads into `layers`, so adding
// layers may invalidate it.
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

// For groups that may be absent: returns null where `getObjectGroupByName` throws.
const ObjectGroup* TiledMap::findObjectGroup(std::string_view groupName) const
{
    return findLast(groups, groupName);
}

} // namespace tiled
