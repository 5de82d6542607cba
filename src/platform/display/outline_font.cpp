#include "display/outline_font.h"

#include "base/files.h"
#include "base/log.h"
#include "display/painter.h"

#include <algorithm>
#include <cmath>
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

    /// How much of each pixel a shape covers, 0 to 1.
    struct Cover {
        int width;
        int height;
        std::vector<float> shares = std::vector<float>(static_cast<std::size_t>(width * height));

        float& at(int x, int y) { return shares[static_cast<std::size_t>(y * width + x)]; }
    };

    /// The shape as if drawn with a round pen of that radius.
    Cover widened(Cover& shape, int radius)
    {
        Cover wide { shape.width, shape.height };
        for (int y = 0; y < shape.height; ++y) {
            for (int x = 0; x < shape.width; ++x) {
                const float share = shape.at(x, y);
                if (share == 0)
                    continue;
                for (int down = -radius; down <= radius; ++down) {
                    for (int across = -radius; across <= radius; ++across) {
                        const int toX = x + across, toY = y + down;
                        if (toX < 0 || toY < 0 || toX >= shape.width || toY >= shape.height)
                            continue;
                        const float edge = std::clamp(float(radius) + 0.5f - std::hypot(float(across), float(down)), 0.f, 1.f);
                        wide.at(toX, toY) = std::max(wide.at(toX, toY), share * edge);
                    }
                }
            }
        }
        return wide;
    }

} // namespace

struct OutlineFont::Cache {
    FontBorder border;
    std::vector<std::unique_ptr<Face>> faces;
    std::unordered_map<char32_t, std::optional<Glyph>> glyphs;
    double ascent = 1;
    double descent = 0;

    // Characters stand side by side in rows on the newest page.
    std::shared_ptr<const Page> page;
    int x = 0;
    int y = 0;
    int rowHeight = 0;

    int borderPixels() const { return static_cast<int>(std::lround(border.width * PIXELS)); }

    /// A white character in its border.
    Picture draw(const Face& face, int index, int width, int height) const
    {
        const int margin = borderPixels();
        const int innerWidth = width - 2 * margin, innerHeight = height - 2 * margin;
        std::vector<unsigned char> bytes(static_cast<std::size_t>(innerWidth * innerHeight));
        stbtt_MakeGlyphBitmap(&face.info, bytes.data(), innerWidth, innerHeight, innerWidth, face.scale, face.scale, index);
        Cover letter { width, height };
        for (int y = 0; y < innerHeight; ++y) {
            for (int x = 0; x < innerWidth; ++x)
                letter.at(x + margin, y + margin) = float(bytes[static_cast<std::size_t>(y * innerWidth + x)]) / 255;
        }
        const Cover around = margin > 0 ? widened(letter, margin) : letter;
        Picture picture(width, height);
        for (std::size_t i = 0; i < picture.pixels.size(); ++i) {
            const float white = letter.shares[i], all = around.shares[i];
            const auto channel = [&](int shift) {
                return std::uint32_t(255 * white + float(border.color >> shift & 0xFF) * (all - white) + 0.5f);
            };
            picture.pixels[i] = channel(16) | channel(8) << 8 | channel(0) << 16 | std::uint32_t(255 * all + 0.5f) << 24;
        }
        return picture;
    }

    std::shared_ptr<const Texture> store(const Picture& picture)
    {
        const int width = picture.width, height = picture.height;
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
        const auto texture = std::make_shared<Texture>(page, base::Rectangle { double(x), double(y), double(width), double(height) });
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
            Glyph glyph;
            glyph.advance = advance * face->scale / PIXELS;
            const int margin = borderPixels();
            const int width = right - left + 2 * margin, height = bottom - top + 2 * margin;
            if (left == right || width > PAGE - GAP || height > PAGE - GAP)
                return glyph;
            constexpr double UNIT = 1.0 / PIXELS;
            glyph.box = { (left - margin) * UNIT, ascent + (top - margin) * UNIT, width * UNIT, height * UNIT };
            glyph.texture = store(draw(*face, index, width, height));
            return glyph;
        }
        return {};
    }
};

OutlineFont::OutlineFont(const std::vector<std::filesystem::path>& files, FontBorder border)
    : cache_(std::make_unique<Cache>())
{
    cache_->border = border;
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
