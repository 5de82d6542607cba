/*
 * Loads glyphs from an XML description and looks them up by character. Lengths are divided by the
 * font size, so they hold for text of any size. A character that is missing here is taken from the
 * fallback font and kept in the same map.
 */
#include "display/bitmap_font.h"

#include "base/files.h"

#include <pugixml.hpp>

namespace display {

base::Result<std::shared_ptr<BitmapFont>> BitmapFont::load(const std::filesystem::path& description, const Texture& texture)
{
    const auto bytes = base::readFile(description);
    if (!bytes)
        return bytes.failure();
    pugi::xml_document document;
    if (const auto outcome = document.load_buffer(bytes->data(), bytes->size()); !outcome)
        return base::Error { description.string() + ": " + outcome.description() };
    const pugi::xml_node root = document.child("font");
    const double size = root.child("info").attribute("size").as_double();
    // A missing element or attribute reads as 0, so this also catches a file without a size before
    // anything is divided by it.
    if (size <= 0)
        return base::Error { description.string() + ": the font has no size" };

    auto font = std::make_shared<BitmapFont>();
    font->lineHeight_ = root.child("common").attribute("lineHeight").as_double() / size;
    font->baseline_ = root.child("common").attribute("base").as_double() / size;
    for (const pugi::xml_node character : root.child("chars").children("char")) {
        const auto pixels = [&](const char* name) { return character.attribute(name).as_double(); };
        const base::Rectangle area { pixels("x"), pixels("y"), pixels("width"), pixels("height") };
        Glyph& glyph = font->glyphs_[character.attribute("id").as_uint()];
        glyph.advance = pixels("xadvance") / size;
        glyph.box = { pixels("xoffset") / size, pixels("yoffset") / size, area.width / size, area.height / size };
        // The box is measured in font sizes, but the part of the texture in the texture's own
        // units. With size 40 and 2 pixels per unit, a width of 20 gives 0.5 and 10.
        const double unit = 1 / texture.pixelsPerUnit();
        // A blank has no picture but still needs its `advance`.
        if (!area.isEmpty())
            glyph.texture = texture.part({ area.x * unit, area.y * unit, area.width * unit, area.height * unit });
    }
    return font;
}

const Glyph* BitmapFont::glyph(char32_t character)
{
    if (const auto place = glyphs_.find(character); place != glyphs_.end())
        return &place->second;
    const Glyph* other = fallback_ ? fallback_->glyph(character) : nullptr;
    if (!other)
        return nullptr;
    // The copy is found directly next time, even after `setFallback` has set another font. The map
    // never moves its elements, so pointers handed out earlier stay valid.
    Glyph& own = glyphs_[character] = *other;
    // With baselines of 0.8 here and 0.9 there, the box moves by -0.1.
    own.box.y += baseline_ - fallback_->baseline(); // both fonts share one baseline
    return &own;
}

} // namespace display
