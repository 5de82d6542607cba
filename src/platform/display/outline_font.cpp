#include "display/outline_font.h"

#include "base/log.h"
#include "display/painter.h"

#include <algorithm>
#include <cmath>
#include <freetype/freetype.h>
#include <freetype/ftglyph.h>
#include <freetype/ftstroke.h>
#include <optional>
#include <unordered_map>

namespace display {

namespace {

    constexpr int PIXELS = 40; // the text size at which characters are drawn for the cache
    constexpr int PAGE = 512;
    constexpr int GAP = 1;

    template <auto end>
    struct End {
        template <class T>
        void operator()(T* thing) const
        {
            end(thing);
        }
    };
    using Library = std::unique_ptr<FT_LibraryRec_, End<FT_Done_FreeType>>;
    using Face = std::unique_ptr<FT_FaceRec_, End<FT_Done_Face>>;
    using Stroker = std::unique_ptr<FT_StrokerRec_, End<FT_Stroker_Done>>;
    using Shape = std::unique_ptr<FT_GlyphRec_, End<FT_Done_Glyph>>;

    Library openLibrary()
    {
        FT_Library library = nullptr;
        FT_Init_FreeType(&library);
        return Library(library);
    }

    Face openFace(FT_Library library, const std::filesystem::path& file)
    {
        FT_Face opened = nullptr;
        const FT_Error problem = FT_New_Face(library, file.c_str(), 0, &opened);
        Face face(opened);
        if (problem || !FT_IS_SCALABLE(opened) || FT_Set_Pixel_Sizes(opened, PIXELS, PIXELS) != 0) {
            base::log("[WARNING] this font cannot be read: " + file.string());
            return nullptr;
        }
        return face;
    }

    /// How much of each pixel a shape covers, 0 to 255.
    struct Cover {
        int left = 0; // from the pen
        int top = 0; // from the baseline, downward
        int width = 0;
        int height = 0;
        std::vector<unsigned char> shares = {};

        /// The cover is empty if the shape cannot be drawn.
        explicit Cover(Shape shape)
        {
            FT_Glyph drawn = shape.release(); // `FT_Glyph_To_Bitmap` replaces it by its bitmap
            if (drawn && FT_Glyph_To_Bitmap(&drawn, FT_RENDER_MODE_NORMAL, nullptr, 1) == 0) {
                const auto& [root, x, y, bitmap] = *reinterpret_cast<FT_BitmapGlyph>(drawn);
                left = x;
                top = -y;
                width = static_cast<int>(bitmap.width);
                height = static_cast<int>(bitmap.rows);
                for (int row = 0; row < height; ++row)
                    shares.insert(shares.end(), bitmap.buffer + row * bitmap.pitch, bitmap.buffer + row * bitmap.pitch + width);
            }
            FT_Done_Glyph(drawn);
        }

        /// The cover of one pixel; 0 outside the shape.
        unsigned at(int x, int y) const
        {
            const bool isInside = x >= left && y >= top && x < left + width && y < top + height;
            return isInside ? shares[static_cast<std::size_t>((y - top) * width + x - left)] : 0;
        }
    };

} // namespace

struct OutlineFont::Cache {
    explicit Cache(FontBorder border)
        : border(border)
    {
        FT_Stroker made = nullptr;
        if (border.width > 0 && FT_Stroker_New(library.get(), &made) == 0)
            FT_Stroker_Set(made, FT_Fixed(std::lround(border.width * PIXELS * 64)), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        stroker.reset(made);
    }

    FontBorder border;
    Library library = openLibrary();
    std::vector<Face> faces;
    Stroker stroker; // none without a border
    std::unordered_map<char32_t, std::optional<Glyph>> glyphs;
    double ascent = 1;
    double descent = 0;

    // Characters stand side by side in rows on the newest page.
    std::shared_ptr<const Page> page;
    std::shared_ptr<Picture> pixels; // the pixels of the page, in case the graphics card loses them
    int x = 0;
    int y = 0;
    int rowHeight = 0;

    /// Draws a white character in its border.
    Picture draw(const Cover& letter, const Cover& around) const
    {
        Picture picture(around.width, around.height);
        auto pixel = picture.pixels.begin();
        for (int y = around.top; y < around.top + around.height; ++y) {
            for (int x = around.left; x < around.left + around.width; ++x) {
                const unsigned all = around.at(x, y), white = std::min(letter.at(x, y), all);
                const auto channel = [&](int shift) { return white + (border.color >> shift & 0xFF) * (all - white) / 255; };
                *pixel++ = all << 24 | channel(16) << 16 | channel(8) << 8 | channel(0);
            }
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
            pixels = std::make_shared<Picture>(PAGE, PAGE);
            page = Painter::current().createPage(*pixels, [pixels = pixels] { return *pixels; });
            x = y = rowHeight = 0;
        }
        Painter::current().updatePage(*page, x, y, picture);
        for (int row = 0; row < height; ++row)
            std::copy_n(picture.pixels.begin() + row * width, width, pixels->pixels.begin() + (y + row) * PAGE + x);
        const auto texture = std::make_shared<Texture>(page, base::Rectangle { double(x), double(y), double(width), double(height) });
        x += width + GAP;
        rowHeight = std::max(rowHeight, height + GAP);
        return texture;
    }

    std::optional<Glyph> make(char32_t character)
    {
        for (const Face& face : faces) {
            const FT_UInt index = FT_Get_Char_Index(face.get(), character);
            FT_Glyph loaded = nullptr;
            if (index == 0 || FT_Load_Glyph(face.get(), index, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP) != 0
                || FT_Get_Glyph(face->glyph, &loaded) != 0)
                continue;
            Glyph glyph;
            glyph.advance = double(face->glyph->linearHoriAdvance) / 65536 / PIXELS;
            FT_Glyph widened = loaded;
            const bool hasBorder = stroker && FT_Glyph_StrokeBorder(&widened, stroker.get(), false, false) == 0;
            const Cover letter { Shape(loaded) };
            const Cover around = hasBorder ? Cover(Shape(widened)) : letter;
            if (around.width == 0 || around.width > PAGE - GAP || around.height > PAGE - GAP)
                return glyph;
            constexpr double UNIT = 1.0 / PIXELS;
            glyph.box = { around.left * UNIT, ascent + around.top * UNIT, around.width * UNIT, around.height * UNIT };
            glyph.texture = store(draw(letter, around));
            return glyph;
        }
        return {};
    }
};

OutlineFont::OutlineFont(const std::vector<std::filesystem::path>& files, FontBorder border)
    : cache_(std::make_unique<Cache>(border))
{
    for (const auto& file : files) {
        if (Face face = openFace(cache_->library.get(), file))
            cache_->faces.push_back(std::move(face));
    }
    if (cache_->faces.empty())
        return;
    const FT_FaceRec& first = *cache_->faces.front();
    cache_->ascent = double(first.ascender) / first.units_per_EM;
    cache_->descent = -double(first.descender) / first.units_per_EM;
}

OutlineFont::~OutlineFont() = default;

bool OutlineFont::has(char32_t character) const
{
    return std::ranges::any_of(cache_->faces, [character](const Face& face) { return FT_Get_Char_Index(face.get(), character) != 0; });
}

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
