#include "display/texture_atlas.h"

#include "base/files.h"
#include "base/log.h"
#include "display/painter.h"

#include <pugixml.hpp>

namespace display {

base::Result<TextureAtlas> TextureAtlas::load(const std::filesystem::path& list, Pages pages)
{
    const auto bytes = base::readFile(list);
    if (!bytes)
        return bytes.failure();
    pugi::xml_document document;
    if (const auto outcome = document.load_buffer(bytes->data(), bytes->size()); !outcome)
        return base::Error { list.string() + ": " + outcome.description() };
    const pugi::xml_node root = document.child("TextureAtlas");

    TextureAtlas atlas;
    for (const pugi::xml_node page : root.children("Page")) {
        atlas.files_.push_back({ list.parent_path() / page.attribute("path").as_string() });
        if (!std::filesystem::exists(atlas.files_.back().path))
            return base::Error { "there is no " + atlas.files_.back().path.string() };
    }
    const double pixelsPerUnit = root.attribute("scale").as_double(1);
    for (const pugi::xml_node part : root.children("SubTexture")) {
        const auto number = [&](const char* name) { return part.attribute(name).as_double(); };
        const std::size_t page = part.attribute("page").as_uint();
        if (page >= atlas.files_.size())
            return base::Error { list.string() + ": there is no page " + std::to_string(page) };
        atlas.entries_[part.attribute("name").as_string()] = { page, { number("x"), number("y"), number("width"), number("height") },
            part.attribute("scale").as_double(pixelsPerUnit), // drawn finer, for what is shown enlarged
            { number("frameX"), number("frameY"), number("frameWidth"), number("frameHeight") } };
    }
    if (pages == Pages::lent)
        return atlas;

    std::vector<std::filesystem::path> paths;
    for (const File& file : atlas.files_)
        paths.push_back(file.path);
    const auto loaded = Painter::current().keepPages(paths);
    if (!loaded)
        return loaded.failure();
    for (std::size_t i = 0; i < paths.size(); ++i)
        atlas.files_[i].page = (*loaded)[i];
    for (const auto& [name, entry] : atlas.entries_)
        atlas.kept_.push_back(atlas.getTexture(name));
    return atlas;
}

std::shared_ptr<const Texture> TextureAtlas::getTexture(std::string_view name) const
{
    const auto place = entries_.find(name);
    if (place == entries_.end())
        return nullptr;
    const Entry& entry = place->second;
    if (auto texture = entry.texture.lock())
        return texture;
    const auto [page, region] = placeOf(entry);
    if (!page)
        return nullptr;
    auto texture = std::make_shared<const Texture>(page, region, entry.pixelsPerUnit, entry.frame);
    entry.texture = texture;
    return texture;
}

std::pair<std::shared_ptr<const Page>, base::Rectangle> TextureAtlas::placeOf(const Entry& entry) const
{
    const File& file = files_[entry.file];
    if (auto page = file.page.lock())
        return { std::move(page), entry.region };
    // With the pixels around it, into which its edges are smoothed.
    const base::Rectangle& region = entry.region;
    const auto page = Painter::current().lendPart(
        file.path, { int(region.x) - 1, int(region.y) - 1, int(region.width) + 2, int(region.height) + 2 });
    if (!page) {
        base::log("[WARNING] " + page.error());
        return {};
    }
    return { *page, { 1, 1, region.width, region.height } };
}

void TextureAtlas::add(std::string name, std::shared_ptr<const Texture> texture)
{
    entries_[std::move(name)].texture = texture;
    kept_.push_back(std::move(texture));
}

} // namespace display
