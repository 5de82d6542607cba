#include "tiled/tile_set.h"

#include "base/files.h"
#include "base/log.h"

#include <pugixml.hpp>

namespace tiled {

namespace {

    constexpr std::string_view PICTURES = "pictures/";
    constexpr std::uint64_t MOST_TILES = 1 << 16;

    std::string textureName(std::string source)
    {
        if (source.starts_with(PICTURES))
            source.erase(0, PICTURES.size());
        return source.substr(0, source.rfind('.'));
    }

} // namespace

std::shared_ptr<display::Image> Tile::image() const
{
    const auto texture = atlas ? atlas->getTexture(picture) : nullptr;
    if (!texture)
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
    const pugi::xml_node root = document.child("tileset");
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

base::Result<TileSets> readTileSets(const std::filesystem::path& folder, Atlases atlases)
{
    TileSets sets;
    std::error_code error;
    for (const auto& entry : std::filesystem::directory_iterator(folder, error)) {
        if (entry.path().extension() != ".tsx")
            continue;
        const auto document = base::readFile(entry.path());
        if (!document)
            return document.failure();
        auto set = TileSet::read(*document, atlases);
        if (!set)
            return base::Error { entry.path().string() + ": " + set.error() };
        sets.emplace("../" + entry.path().filename().string(), std::move(*set));
    }
    if (error)
        return base::Error { "Can't list " + folder.string() + ": " + error.message() };
    return sets;
}

} // namespace tiled
