/*
 * Turns tile set documents into tiles that know their texture name, size and atlas, and finds or
 * cuts out their textures on request. Reading starts from one blank tile with the common size and
 * offset, copies it for the cells of a shared picture and then for tiles with their own picture,
 * and adds properties and atlases last. Finished sets are stored under their file name and shared
 * as constant objects.
 */
#include "tiled/tile_set.h"

#include "base/files.h"
#include "base/log.h"

#include <pugixml.hpp>

#include <algorithm>
#include <regex>
#include <utility>

namespace tiled {

namespace {

    constexpr std::uint64_t MOST_TILES = 1 << 16;

    std::string textureName(const pugi::xml_node& image, const PicturePath& path)
    {
        std::string source = image.attribute("source").value();
        // An empty search text would be found at place 0 and put `replaceWith` in front of the
        // path, so it is handled apart.
        const std::size_t place = path.replaceFilePath.empty() ? std::string::npos : source.find(path.replaceFilePath);
        if (place != std::string::npos)
            source.replace(place, path.replaceFilePath.size(), path.replaceWith);
        // Longer extensions stand before their own beginnings: with "tif" first, "wood.tiff" would
        // become "woodf".
        static const std::regex extension(R"(\.(bmp|gif|jpeg|jpg|pbm|pgm|png|ppm|tiff|tif|xbm|xpm))");
        return std::regex_replace(source, extension, "", std::regex_constants::format_first_only);
    }

} // namespace

std::shared_ptr<display::Image> Tile::image() const
{
    const auto shown = texture();
    // The flag is set only if the texture is missing, because the test stops earlier otherwise. So
    // a tile that is shown many times logs its warning once.
    if (!shown && !std::exchange(isMissed, true))
        base::log("[WARNING] Empty Texture for tile " + std::to_string(id) + " . Picture: " + picture);
    auto image = std::make_shared<display::Image>(shown, width, height);
    image->setPivot(pivot);
    image->setTouchable(false);
    return image;
}

std::shared_ptr<const display::Texture> Tile::texture() const
{
    if (!atlas)
        return nullptr;
    if (atlas->contains(picture))
        return atlas->getTexture(picture);
    const auto whole = atlas->getTexture(grid);
    return whole ? whole->part({ cell.x, cell.y, width, height }) : nullptr;
}

void Tile::setAtlases(Atlases atlases)
{
    // The order of the atlases decides: an earlier one that has only `grid` wins over a later one
    // that has `picture`. Null entries are passed over.
    const auto found = std::ranges::find_if(
        atlases, [this](const display::TextureAtlas* item) { return item && (item->contains(picture) || item->contains(grid)); });
    atlas = found == atlases.end() ? nullptr : *found;
}

base::Result<TileSet> TileSet::read(std::string_view text, Atlases atlases, const PicturePath& path)
{
    pugi::xml_document document;
    if (const auto result = document.load_buffer(text.data(), text.size()); !result)
        return base::Error { std::string("The tile set is no XML document: ") + result.description() };
    // A document with another root element gives an empty node here. Its sizes read as 0, so the
    // other overload returns an error.
    return read(document.child("tileset"), atlases, path);
}

base::Result<TileSet> TileSet::read(const pugi::xml_node& root, Atlases atlases, const PicturePath& path)
{
    const pugi::xml_node offset = root.child("tileoffset");
    const Tile cell { "", double(root.attribute("tilewidth").as_uint()), double(root.attribute("tileheight").as_uint()),
        { offset.attribute("x").as_double(), offset.attribute("y").as_double() } };
    // `loadTilesetImage` divides by both sizes, so zero must be refused before it runs.
    if (!cell.width || !cell.height)
        return base::Error { "The tile set tells no size of its tiles" };

    TileSet set;
    if (const pugi::xml_node image = root.child("image"); image && !set.loadTilesetImage(image, cell, path))
        return base::Error { "The tile set tells an absurd size of its picture" };
    // This comes after the shared picture, so a tile with its own picture replaces the cell with
    // the same id. Both steps assign whole tiles and would wipe out properties and atlases that
    // were set earlier.
    set.loadImageCollection(root, cell, path);
    for (const auto& element : root.children("tile")) {
        // An element whose id got no picture above is ignored; it doesn't create a tile.
        if (const auto found = set.tiles_.find(element.attribute("id").as_uint()); found != set.tiles_.end())
            found->second.setDetails(element);
    }
    for (auto& [id, tile] : set.tiles_)
        tile.setAtlases(atlases);
    return set;
}

/// Reads tiles that are the cells of one picture, row by row.
bool TileSet::loadTilesetImage(const pugi::xml_node& image, const Tile& cell, const PicturePath& path)
{
    // The division drops incomplete cells at the edge: a picture 100 wide with tiles of 32 has 3
    // columns. Both counts fit in 32 bits, so their product can't overflow before it is compared
    // with the limit.
    const std::uint64_t columns = image.attribute("width").as_uint() / std::uint64_t(cell.width);
    const std::uint64_t rows = image.attribute("height").as_uint() / std::uint64_t(cell.height);
    if (columns * rows > MOST_TILES)
        return false;
    const std::string grid = textureName(image, path);
    for (std::uint32_t id = 0; id < columns * rows; ++id) {
        Tile& tile = tiles_[id] = cell;
        tile.picture = grid + "/" + std::to_string(id);
        tile.grid = grid;
        // With 4 columns of 32 by 32, tile 6 lies in column 2 of row 1, at 64,32.
        tile.cell = { double(id % columns) * cell.width, double(id / columns) * cell.height };
    }
    return true;
}

/// Reads tiles that each have their own picture.
void TileSet::loadImageCollection(const pugi::xml_node& root, const Tile& cell, const PicturePath& path)
{
    for (const auto& element : root.children("tile")) {
        const pugi::xml_node image = element.child("image");
        if (!image)
            continue;
        Tile& tile = tiles_[element.attribute("id").as_uint()] = cell;
        tile.picture = textureName(image, path);
        tile.width = image.attribute("width").as_double(cell.width);
        tile.height = image.attribute("height").as_double(cell.height);
    }
}

base::Result<base::Done> TileSets::addTileSet(std::string fileName, std::string_view document, const PicturePath& path)
{
    auto set = TileSet::read(document, atlases_, path);
    if (!set)
        return base::Error { fileName + ": " + set.error() };
    // A failed read returns before this, so an earlier set of the same name stays. Whoever still
    // holds a replaced set keeps it alive.
    sets_.insert_or_assign(std::move(fileName), std::make_shared<const TileSet>(std::move(*set)));
    return base::Done {};
}

std::shared_ptr<const TileSet> TileSets::getTileSet(std::string_view fileName) const
{
    const auto found = sets_.find(fileName);
    return found == sets_.end() ? nullptr : found->second;
}

base::Result<TileSets> readTileSets(const std::filesystem::path& folder, Atlases atlases)
{
    TileSets sets(atlases);
    std::error_code error;
    // If the folder can't be opened, the loop has no rounds and `error` is reported after it.
    for (const auto& entry : std::filesystem::directory_iterator(folder, error)) {
        if (entry.path().extension() != ".tsx")
            continue;
        const auto document = base::readFile(entry.path());
        if (!document)
            return document.failure();
        // The first bad file ends the reading. Without "pictures/", the path
        // "pictures/ice_tiles.png" gives the texture name "ice_tiles".
        if (const auto added = sets.addTileSet("../" + entry.path().filename().string(), *document, { "pictures/" }); !added)
            return added.failure();
    }
    if (error)
        return base::Error { "Can't list " + folder.string() + ": " + error.message() };
    return sets;
}

} // namespace tiled
