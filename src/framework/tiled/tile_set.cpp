#include "tiled/tile_set.h"

#include "base/files.h"
#include "base/log.h"

#include <pugixml.hpp>

#include <regex>
#include <utility>

namespace tiled {

namespace {

    constexpr std::string_view PICTURES = "pictures/";
    constexpr std::uint64_t MOST_TILES = 1 << 16;

    std::string textureName(std::string source)
    {
        if (const std::size_t folder = source.find(PICTURES); folder != std::string::npos)
            source.erase(0, folder + PICTURES.size());
        static const std::regex extension(R"(\.(bmp|gif|jpeg|jpg|pbm|pgm|png|ppm|tiff|tif|xbm|xpm))");
        return std::regex_replace(source, extension, "", std::regex_constants::format_first_only);
    }

} // namespace

std::shared_ptr<display::Image> Tile::image() const
{
    const auto texture = atlas ? atlas->getTexture(picture) : nullptr;
    if (!texture && !std::exchange(isMissed, true))
        base::log("[WARNING] Empty Texture for tile " + picture + ".");
    auto image = std::make_shared<display::Image>(texture, width, height);
    image->setPivot(pivot);
    image->setTouchable(false);
    return image;
}

base::Result<TileSet> TileSet::read(std::string_view text, Atlases atlases)
{
    pugi::xml_document document;
    if (const auto result = document.load_buffer(text.data(), text.size()); !result)
        return base::Error { std::string("The tile set is no XML document: ") + result.description() };
    return read(document.child("tileset"), atlases);
}

base::Result<TileSet> TileSet::read(const pugi::xml_node& root, Atlases atlases)
{
    const auto tileWidth = root.attribute("tilewidth").as_uint();
    const auto tileHeight = root.attribute("tileheight").as_uint();
    if (!tileWidth || !tileHeight)
        return base::Error { "The tile set tells no size of its tiles" };
    const pugi::xml_node offset = root.child("tileoffset");
    const base::Point pivot { offset.attribute("x").as_double(), offset.attribute("y").as_double() };

    TileSet set;
    if (const pugi::xml_node image = root.child("image")) {
        const std::string picture = textureName(image.attribute("source").value());
        const auto count = std::uint64_t(image.attribute("width").as_uint() / tileWidth) * (image.attribute("height").as_uint() / tileHeight);
        if (count > MOST_TILES)
            return base::Error { "The tile set tells an absurd size of its picture" };
        for (std::uint32_t id = 0; id < count; ++id)
            set.tiles_[id] = { picture + "/" + std::to_string(id), nullptr, double(tileWidth), double(tileHeight), pivot, {} };
    }
    for (const auto& element : root.children("tile")) {
        const std::uint32_t id = element.attribute("id").as_uint();
        if (const pugi::xml_node image = element.child("image")) {
            set.tiles_[id] = { textureName(image.attribute("source").value()), nullptr,
                image.attribute("width").as_double(tileWidth), image.attribute("height").as_double(tileHeight), pivot, {} };
        }
        if (const auto found = set.tiles_.find(id); found != set.tiles_.end())
            found->second.properties = Properties(element);
    }
    for (auto& [id, tile] : set.tiles_) {
        for (const display::TextureAtlas* atlas : atlases) {
            if (!tile.atlas && atlas->contains(tile.picture))
                tile.atlas = atlas;
        }
    }
    return set;
}

const Tile* TileSet::getTile(std::uint32_t id) const
{
    const auto found = tiles_.find(id);
    return found == tiles_.end() ? nullptr : &found->second;
}

base::Result<base::Done> TileSets::addTileSet(std::string fileName, std::string_view document)
{
    auto set = TileSet::read(document, atlases_);
    if (!set)
        return base::Error { fileName + ": " + set.error() };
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
    for (const auto& entry : std::filesystem::directory_iterator(folder, error)) {
        if (entry.path().extension() != ".tsx")
            continue;
        const auto document = base::readFile(entry.path());
        if (!document)
            return document.failure();
        if (const auto added = sets.addTileSet("../" + entry.path().filename().string(), *document); !added)
            return added.failure();
    }
    if (error)
        return base::Error { "Can't list " + folder.string() + ": " + error.message() };
    return sets;
}

} // namespace tiled
