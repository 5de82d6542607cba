/*
 * Draws every character of a font, from the space upwards, as a white letter with a dark outline,
 * and writes one square page with an XML file of metrics. `bakeFont` opens the font, `drawGlyphs`
 * renders the letters, `arrange` finds the page size and the places, and then pixels and entries
 * are written together. FreeType measures in 64ths of a pixel, hence the shifts by 6 and the
 * factor 64. The packer's code is not compiled here but in atlas.cpp.
 */
#include "font.h"

#include "picture.h"

#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_GLYPH_H
#include FT_STROKER_H
#include <pugixml.hpp>
#include <stb/stb_rect_pack.h>

#include <algorithm>
#include <memory>
#include <stdexcept>

namespace assets {

namespace {

    constexpr int SIZE = 48; // pixels
    constexpr double OUTLINE = 4.8; // on each side
    constexpr uint32_t INK = 0x3A1F2B; // blue, green, red
    constexpr uint32_t WHITE = 0xFFFFFF;
    // Added to the width and the height of a place, so the free pixels lie to the right of a glyph
    // and below it.
    constexpr int GAP = 2;

    struct Glyph {
        uint32_t character;
        Picture picture;
        int left; ///< from the pen to the picture
        int top; ///< from the top of the line to the picture
        // How far the pen moves on, in whole pixels.
        int advance;
    };

    using FreeTypeGlyph = std::unique_ptr<FT_GlyphRec_, decltype(&FT_Done_Glyph)>;

    // Turns the outline in `glyph` into a bitmap. FreeType destroys the old glyph and puts a new
    // one into the pointer, so the owner has to let go first and take the new one afterwards. The
    // result still belongs to `glyph` and lives no longer.
    FT_BitmapGlyph bitmapOf(FreeTypeGlyph& glyph)
    {
        FT_Glyph drawn = glyph.release();
        FT_Glyph_To_Bitmap(&drawn, FT_RENDER_MODE_NORMAL, nullptr, 1);
        glyph.reset(drawn);
        return reinterpret_cast<FT_BitmapGlyph>(drawn);
    }

    // Outside the bitmap the answer is 0, so the letter can be asked about places that only its
    // larger outline covers. Rows are `pitch` bytes apart, which may be more than the width.
    int coverage(FT_BitmapGlyph glyph, int x, int y)
    {
        const FT_Bitmap& bitmap = glyph->bitmap;
        const bool inside = x >= 0 && y >= 0 && x < int(bitmap.width) && y < int(bitmap.rows);
        return inside ? bitmap.buffer[y * bitmap.pitch + x] : 0;
    }

    /// `amount` of 255 parts white, the rest ink.
    uint32_t mixed(int amount)
    {
        // Works on one byte at a time; the division comes before the shift. For the lowest byte of
        // the ink, 43, an amount of 128 gives (255 * 128 + 43 * 127) / 255 = 149. The top byte
        // stays 0 for the caller's alpha.
        uint32_t colour = 0;
        for (const int shift : { 0, 8, 16 })
            colour |= ((WHITE >> shift & 255) * amount + (INK >> shift & 255) * (255 - amount)) / 255 << shift;
        return colour;
    }

    Glyph drawGlyph(FT_Face face, FT_Stroker stroker, uint32_t character, uint32_t index)
    {
        FT_Load_Glyph(face, index, FT_LOAD_NO_HINTING);
        FT_Glyph outline = nullptr;
        FT_Get_Glyph(face->glyph, &outline);
        FreeTypeGlyph letter(outline, FT_Done_Glyph);
        // The two flags ask for the outer border and keep the source alive. `outline` then points
        // to a new glyph, while `letter` still owns the old one.
        FT_Glyph_StrokeBorder(&outline, stroker, false, false);
        FreeTypeGlyph border(outline, FT_Done_Glyph);

        const FT_BitmapGlyph white = bitmapOf(letter);
        const FT_BitmapGlyph ink = bitmapOf(border);
        // The picture has the size of the outline, which encloses the letter. FreeType counts
        // `top` upwards from the baseline, so it is taken from the ascender to get a distance from
        // the top of the line. Adding 32 rounds the advance: 26.5 pixels are 1696, and (1696 + 32)
        // >> 6 is 27.
        Glyph glyph { character, Picture(int(ink->bitmap.width), int(ink->bitmap.rows)), ink->left,
            int(face->size->metrics.ascender >> 6) - ink->top, int(face->glyph->advance.x + 32) >> 6 };
        if (glyph.picture.width == 0) // a space loses room to the outlines beside it
            glyph.advance += int(OUTLINE);
        for (int y = 0; y < glyph.picture.height; y++) {
            for (int x = 0; x < glyph.picture.width; x++) {
                // Both bitmaps are lined up by the pen and the baseline. If the ink begins at -5
                // and the letter at 0, column 5 of the picture is column 0 of the letter.
                const int inner = coverage(white, x + ink->left - white->left, y + white->top - ink->top);
                // The colour fades from white to ink at the rim of the letter. Alpha takes the
                // larger coverage, so the letter is nowhere thinner than its own drawing.
                glyph.picture.at(x, y) = mixed(inner) | uint32_t(std::max(coverage(ink, x, y), inner)) << 24;
            }
        }
        return glyph;
    }

    std::vector<Glyph> drawGlyphs(FT_Library library, FT_Face face)
    {
        FT_Stroker stroker;
        FT_Stroker_New(library, &stroker);
        // The radius is in 64ths, too: 4.8 * 64, cut to 307. One stroker serves for all glyphs.
        FT_Stroker_Set(stroker, FT_Fixed(OUTLINE * 64), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
        std::vector<Glyph> glyphs;
        FT_UInt index;
        // An index of 0 tells that the font has no more characters. Those below the space are
        // control characters and are skipped.
        for (FT_ULong character = FT_Get_First_Char(face, &index); index; character = FT_Get_Next_Char(face, character, &index)) {
            if (character >= ' ')
                glyphs.push_back(drawGlyph(face, stroker, uint32_t(character), index));
        }
        FT_Stroker_Done(stroker);
        return glyphs;
    }

    /// Places the glyphs on the smallest square page that holds them all.
    std::vector<stbrp_rect> arrange(const std::vector<Glyph>& glyphs, int& size)
    {
        std::vector<stbrp_rect> places;
        for (const Glyph& glyph : glyphs)
            places.push_back({ int(places.size()), glyph.picture.width + GAP, glyph.picture.height + GAP, 0, 0, 0 });
        // Tries 128, 192, 256 and so on. The packer overwrites the places at each try, so the same
        // rectangles can be used again. `size` keeps the value that worked.
        for (size = 128;; size += 64) {
            std::vector<stbrp_node> nodes(size);
            stbrp_context context;
            stbrp_init_target(&context, size, size, nodes.data(), size);
            if (stbrp_pack_rects(&context, places.data(), int(places.size())))
                return places;
        }
    }

} // namespace

void bakeFont(const std::filesystem::path& font, const std::filesystem::path& target)
{
    FT_Library library;
    FT_Init_FreeType(&library);
    // Closing the library also closes the face, so both are released on an exception as well.
    const std::unique_ptr<FT_LibraryRec_, decltype(&FT_Done_FreeType)> libraryOwner(library, FT_Done_FreeType);
    FT_Face face;
    if (FT_New_Face(library, font.c_str(), 0, &face))
        throw std::runtime_error("can't read " + font.string());
    // A width of 0 means the same as the height.
    FT_Set_Pixel_Sizes(face, 0, SIZE);

    const std::vector<Glyph> glyphs = drawGlyphs(library, face);
    int size;
    const std::vector<stbrp_rect> places = arrange(glyphs, size);

    pugi::xml_document document;
    auto root = document.append_child("font");
    auto info = root.append_child("info");
    info.append_attribute("face") = target.filename().c_str();
    info.append_attribute("size") = SIZE;
    auto common = root.append_child("common");
    common.append_attribute("lineHeight") = int(face->size->metrics.height >> 6);
    // The same ascender from which `drawGlyph` measured `top`, so offsets and baseline agree.
    common.append_attribute("base") = int(face->size->metrics.ascender >> 6);
    auto characters = root.append_child("chars");

    Picture page(size, size);
    for (const auto& [index, width, height, x, y, packed] : places) {
        // The id was the position in `glyphs` when the place was made, so it finds the glyph again
        // in whatever order the places are.
        const Glyph& glyph = glyphs[index];
        for (int row = 0; row < glyph.picture.height; row++)
            std::copy_n(&glyph.picture.pixels[size_t(row) * glyph.picture.width], glyph.picture.width, &page.at(x, y + row));
        auto entry = characters.append_child("char");
        entry.append_attribute("id") = glyph.character;
        entry.append_attribute("x") = x;
        entry.append_attribute("y") = y;
        entry.append_attribute("width") = glyph.picture.width;
        entry.append_attribute("height") = glyph.picture.height;
        entry.append_attribute("xoffset") = glyph.left;
        entry.append_attribute("yoffset") = glyph.top;
        entry.append_attribute("xadvance") = glyph.advance;
    }
    // The endings are added to the whole name, so `target` comes without one: "title" gives
    // title.png and title.xml.
    writePng(target.string() + ".png", page);
    if (!document.save_file((target.string() + ".xml").c_str(), " "))
        throw std::runtime_error("can't write " + target.string() + ".xml");
}

} // namespace assets
