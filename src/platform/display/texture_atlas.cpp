/*
 * Reads XML lists of named areas and hands out a texture for each name. An entry holds its texture
 * only weakly, while kept_ owns those that must stay. With kept pages, load() makes and holds
 * every texture at once; with lent ones, getTexture() makes a texture on request and lets
 * placeOf() fetch its pixels. from() and add() store finished textures, which need no file.
 */
#include "display/texture_atlas.h"

#include "base/files.h"
#include "display/painter.h"

#include <pugixml.hpp>

namespace display {

namespace {

    /// Where a texture lies on its page.
    struct Part {
        base::Rectangle region;
        double pixelsPerUnit;
        base::Rectangle frame;

        // Missing numbers are read as 0, so an entry without frame attributes gets an empty frame,
        // which Texture takes as the region itself. An entry without its own scale gets that of
        // the list.
        Part(const pugi::xml_node& entry, double pixelsPerUnitOfList)
            : region(rectangle(entry, "x", "y", "width", "height"))
            , pixelsPerUnit(entry.attribute("scale").as_double(pixelsPerUnitOfList))
            , frame(rectangle(entry, "frameX", "frameY", "frameWidth", "frameHeight"))
        {
        }

        static base::Rectangle rectangle(const pugi::xml_node& entry, const char* x, const char* y, const char* width, const char* height)
        {
            const auto number = [&entry](const char* name) { return entry.attribute(name).as_double(); };
            return { number(x), number(y), number(width), number(height) };
        }
    };

} // namespace

base::Result<TextureAtlas> TextureAtlas::from(const Texture& picture, std::string_view list)
{
    pugi::xml_document document;
    if (const auto outcome = document.load_buffer(list.data(), list.size()); !outcome)
        return base::Error { std::string("the list of textures: ") + outcome.description() };
    TextureAtlas atlas;
    // A document without the expected root yields no nodes here, and so an empty atlas rather than
    // an error.
    for (const pugi::xml_node entry : document.child("TextureAtlas").children("SubTexture")) {
        Part part(entry, picture.pixelsPerUnit());
        // The list counts from the corner of the picture, but a texture needs coordinates of the
        // page: x = 5 in a picture that lies at x = 100 becomes 105.
        part.region.x += picture.region().x;
        part.region.y += picture.region().y;
        atlas.add(entry.attribute("name").as_string(),
            std::make_shared<const Texture>(picture.page(), part.region, part.pixelsPerUnit, part.frame));
    }
    return atlas;
}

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
        // Page paths are relative to the folder of the list. They are checked even if the pages
        // are lent, so that a missing one is reported now and not at the first request.
        atlas.files_.push_back({ list.parent_path() / page.attribute("path").as_string() });
        if (!std::filesystem::exists(atlas.files_.back().path))
            return base::Error { "there is no " + atlas.files_.back().path.string() };
    }
    if (atlas.files_.empty())
        return base::Error { list.string() + " names no pages" };
    const double pixelsPerUnit = root.attribute("scale").as_double(1);
    for (const pugi::xml_node entry : root.children("SubTexture")) {
        const Part part(entry, pixelsPerUnit);
        // Without this attribute the entry lies on page 0, the first one listed.
        const std::size_t page = entry.attribute("page").as_uint();
        if (page >= atlas.files_.size())
            return base::Error { list.string() + ": there is no page " + std::to_string(page) };
        // If a name occurs twice, the later entry replaces the earlier one.
        atlas.entries_[entry.attribute("name").as_string()] = { page, part.region, part.pixelsPerUnit, part.frame };
    }
    if (pages == Pages::lent)
        return atlas;

    std::vector<std::filesystem::path> paths;
    for (const File& file : atlas.files_)
        paths.push_back(file.path);
    const auto loaded = Painter::current().keepPages(paths);
    if (!loaded)
        return loaded.failure();
    // Pages and files are matched by their index, so the paths must be passed in the order of
    // files_.
    for (std::size_t i = 0; i < paths.size(); ++i)
        atlas.files_[i].page = (*loaded)[i];
    // This has to follow the assignment of the pages, since getTexture() would otherwise find none
    // and borrow each part separately.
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
    // As long as anybody holds the texture, each request returns the same object, which matters
    // because textures are compared by address.
    if (auto texture = entry.texture.lock())
        return texture;
    const auto [page, region] = placeOf(entry);
    auto texture = std::make_shared<const Texture>(page, region, entry.pixelsPerUnit, entry.frame);
    entry.texture = texture;
    return texture;
}

std::pair<std::shared_ptr<const Page>, base::Rectangle> TextureAtlas::placeOf(const Entry& entry) const
{
    const File& file = files_[entry.file];
    if (auto page = file.page.lock())
        return { std::move(page), entry.region };
    // The texture is lent with the pixels around it, because smoothing mixes them with its edges.
    const base::Rectangle& region = entry.region;
    // One more pixel is read on each side: a region at x = 10 that is 20 wide is read from 9 with
    // a width of 22, and the texture begins at 1 within it. At the edge of a page the area starts
    // at -1.
    return { Painter::current().lendPart(
                 file.path, { int(region.x) - 1, int(region.y) - 1, int(region.width) + 2, int(region.height) + 2 }),
        { 1, 1, region.width, region.height } };
}

void TextureAtlas::add(std::string name, std::shared_ptr<const Texture> texture)
{
    entries_[std::move(name)].texture = texture;
    kept_.push_back(std::move(texture));
}

} // namespace display
