#include "display/texture_atlas.h"

#include "base/files.h"
#include "display/painter.h"

#include <pugixml.hpp>

namespace display {

base::Result<TextureAtlas> TextureAtlas::load(const std::filesystem::path& list)
{
    const auto bytes = base::readFile(list);
    if (!bytes)
        return base::Error { bytes.error() };
    pugi::xml_document document;
    if (const auto outcome = document.load_buffer(bytes->data(), bytes->size()); !outcome)
        return base::Error { list.string() + ": " + outcome.description() };
    const pugi::xml_node root = document.child("TextureAtlas");

    std::vector<std::filesystem::path> files;
    for (const pugi::xml_node page : root.children("Page"))
        files.push_back(list.parent_path() / page.attribute("path").as_string());
    const auto pages = Painter::current().loadPages(files);
    if (!pages)
        return base::Error { pages.error() };

    TextureAtlas atlas;
    const double pixelsPerUnit = root.attribute("scale").as_double(1);
    for (const pugi::xml_node part : root.children("SubTexture")) {
        const auto number = [&](const char* name) { return part.attribute(name).as_double(); };
        const std::size_t page = part.attribute("page").as_uint();
        if (page >= pages->size())
            return base::Error { list.string() + ": there is no page " + std::to_string(page) };
        atlas.add(part.attribute("name").as_string(),
            std::make_shared<Texture>((*pages)[page], base::Rectangle { number("x"), number("y"), number("width"), number("height") },
                part.attribute("scale").as_double(pixelsPerUnit), // drawn finer, for what is shown enlarged
                base::Rectangle { number("frameX"), number("frameY"), number("frameWidth"), number("frameHeight") }));
    }
    return atlas;
}

std::shared_ptr<const Texture> TextureAtlas::getTexture(std::string_view name) const
{
    const auto place = textures_.find(name);
    return place == textures_.end() ? nullptr : place->second;
}

void TextureAtlas::add(std::string name, std::shared_ptr<const Texture> texture)
{
    textures_.emplace(std::move(name), std::move(texture));
}

} // namespace display
