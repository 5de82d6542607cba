#include "display/outline_font.h"

#include "base/files.h"
#include "base/log.h"
#include "display/painter.h"

#include <optional>
#include <string>
#include <unordered_map>

#define STBTT_STATIC
#define STB_TRUETYPE_IMPLEMENTATION
#pragma GCC diagnostic push
#pragma GCC diagnostic ignored "-Wunused-function"
#include <stb/stb_truetype.h>
#pragma GCC diagnostic pop

namespace display {

namespace {

    constexpr int PIXELS = 40; // the height in which characters are drawn for the cache
    constexpr int PAGE = 512;
    constexpr int GAP = 1;

    struct Face {
        std::string bytes;
        stbtt_fontinfo info;
        float scale;
    };

    std::unique_ptr<Face> openFace(const std::filesystem::path& file)
    {
        auto bytes = base::readFile(file);
        if (!bytes) {
            base::log("[WARNING] no font: " + bytes.error());
            return nullptr;
        }
        auto face = std::make_unique<Face>(Face { std::move(*bytes), {}, 0 });
        const auto* data = reinterpret_cast<const unsigned char*>(face->bytes.data());
        const int offset = stbtt_GetFontOffsetForIndex(data, 0);
        if (offset < 0 || !stbtt_InitFont(&face->info, data, offset)) {
            base::log("[WARNING] this is no font: " + file.string());
            return nullptr;
        }
        face->scale = stbtt_ScaleForMappingEmToPixels(&face->info, PIXELS);
        return face;
    }

} // namespace

struct OutlineFont::Cache {
    std::vector<std::unique_ptr<Face>> faces;
    std::unordered_map<char32_t, std::optional<Glyph>> glyphs;
    double ascent = 1;
    double descent = 0;

    // Characters stand side by side in rows on the newest page.
    std::shared_ptr<const Page> page;
    int x = 0;
    int y = 0;
    int rowHeight = 0;

    /// A white character, as opaque as its shape covers each pixel.
    std::shared_ptr<const Texture> store(const Face& face, int index, const base::Rectangle& box)
    {
        const int width = static_cast<int>(box.width), height = static_cast<int>(box.height);
        std::vector<unsigned char> cover(static_cast<std::size_t>(width) * static_cast<std::size_t>(height));
        stbtt_MakeGlyphBitmap(&face.info, cover.data(), width, height, width, face.scale, face.scale, index);
        Picture picture(width, height);
        std::transform(cover.begin(), cover.end(), picture.pixels.begin(), [](unsigned char alpha) { return alpha * 0x01010101u; });

        if (x + width + GAP > PAGE) {
            x = 0;
            y += rowHeight;
            rowHeight = 0;
        }
        if (!page || y + height + GAP > PAGE) {
            page = Painter::current().createPage(Picture(PAGE, PAGE));
            x = y = rowHeight = 0;
        }
        Painter::current().updatePage(*page, x, y, picture);
        const auto texture = std::make_shared<Texture>(page, base::Rectangle { double(x), double(y), box.width, box.height });
        x += width + GAP;
        rowHeight = std::max(rowHeight, height + GAP);
        return texture;
    }

    std::optional<Glyph> make(char32_t character)
    {
        for (const auto& face : faces) {
            const int index = stbtt_FindGlyphIndex(&face->info, static_cast<int>(character));
            if (index == 0)
                continue;
            int advance = 0, bearing = 0, left = 0, top = 0, right = 0, bottom = 0;
            stbtt_GetGlyphHMetrics(&face->info, index, &advance, &bearing);
            stbtt_GetGlyphBitmapBox(&face->info, index, face->scale, face->scale, &left, &top, &right, &bottom);
            const base::Rectangle box { double(left), double(top), double(right - left), double(bottom - top) };
            Glyph glyph;
            glyph.advance = advance * face->scale / PIXELS;
            glyph.box = { box.x / PIXELS, ascent + box.y / PIXELS, box.width / PIXELS, box.height / PIXELS };
            if (!box.isEmpty() && box.width < PAGE && box.height < PAGE)
                glyph.texture = store(*face, index, box);
            return glyph;
        }
        return {};
    }
};

OutlineFont::OutlineFont(const std::vector<std::filesystem::path>& files)
    : cache_(std::make_unique<Cache>())
{
    for (const auto& file : files) {
        if (auto face = openFace(file))
            cache_->faces.push_back(std::move(face));
    }
    if (cache_->faces.empty())
        return;
    const Face& first = *cache_->faces.front();
    int ascent = 0, descent = 0, gap = 0;
    stbtt_GetFontVMetrics(&first.info, &ascent, &descent, &gap);
    cache_->ascent = ascent * first.scale / PIXELS;
    cache_->descent = -descent * first.scale / PIXELS;
}

OutlineFont::~OutlineFont() = default;

const Glyph* OutlineFont::glyph(char32_t character)
{
    auto place = cache_->glyphs.find(character);
    if (place == cache_->glyphs.end())
        place = cache_->glyphs.emplace(character, cache_->make(character)).first;
    return place->second ? &*place->second : nullptr;
}

double OutlineFont::lineHeight() const
{
    return cache_->ascent + cache_->descent;
}

double OutlineFont::baseline() const
{
    return cache_->ascent;
}

} // namespace display
