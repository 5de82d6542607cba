/*
 * Splits text into lines and fits them to a limit by wrapping, balancing or cutting.
 * brokenIntoLines takes one paragraph at a time, turns it into letters with their glyphs and
 * passes it to the helper for the chosen mode. Letters hold pointers to glyphs of the font, so the
 * font must keep these alive as long as the lines are used.
 */
#include "display/line_breaks.h"

#include <algorithm>
#include <iterator>
#include <string_view>

namespace display {

namespace {

    using Letters = std::vector<Letter>;

    Letters lettersOf(Font& font, std::u32string_view characters, std::size_t begin = 0)
    {
        Letters letters;
        for (const char32_t character : characters) {
            const Glyph* glyph = font.glyph(character);
            if (!glyph)
                glyph = font.glyph(U'?');
            if (glyph)
                letters.push_back({ character, begin, glyph });
            // Counts even a character that has no glyph and no "?" to replace it, so the indices
            // still match the text.
            ++begin;
        }
        return letters;
    }

    double widthOf(const Letters& letters)
    {
        double width = 0;
        for (const Letter& letter : letters)
            width += letter.glyph->advance;
        return width;
    }

    /// Breaks at the last blank that fits, or within a word that is too long for a line.
    std::vector<Line> wrapped(const Line& paragraph, double limit)
    {
        const Letters& letters = paragraph.letters;
        std::vector<Line> lines;
        const auto addLine = [&](auto begin, auto end) {
            // Only an empty paragraph starts at its own end. It has no letter to ask for an index,
            // so the place is worked out from the paragraph.
            lines.push_back({ { begin, end }, begin == letters.end() ? paragraph.begin + letters.size() : begin->index });
        };
        auto begin = letters.begin();
        auto blank = letters.end();
        double width = 0;
        for (auto letter = begin; letter != letters.end(); ++letter) {
            if (letter->character == U' ')
                blank = letter;
            width += letter->glyph->advance;
            // A blank may hang over the limit, since a break there drops it. The first letter of a
            // line stays even if it is too wide, so no line comes out empty and the loop moves on.
            if (width <= limit || letter == begin || blank == letter)
                continue;
            const bool atBlank = blank != letters.end();
            addLine(begin, atBlank ? blank : letter);
            // With advances of 1 and a limit of 5, "to be or" overflows at the "o" of "or". The
            // line "to be" is added, the blank is skipped and the width restarts at 1.
            begin = atBlank ? blank + 1 : letter;
            blank = letters.end();
            width = widthOf({ begin, letter + 1 });
        }
        addLine(begin, letters.end());
        return lines;
    }

    double widestWord(const Letters& letters)
    {
        double widest = 0, width = 0;
        for (const Letter& letter : letters) {
            width = letter.character == U' ' ? 0 : width + letter.glyph->advance;
            widest = std::max(widest, width);
        }
        return widest;
    }

    /// Breaks into as few lines as the limit allows, then makes them as narrow as possible without adding a line. So the last
    /// line is not much shorter than the others.
    std::vector<Line> balanced(const Line& paragraph, double limit)
    {
        std::vector<Line> lines = wrapped(paragraph, limit);
        // No limit below the widest word is worth trying, as it would break that word. If the word
        // exceeds the limit itself, the plain wrapping stands.
        double narrow = widestWord(paragraph.letters);
        if (lines.size() < 2 || narrow > limit)
            return lines;
        constexpr int HALVINGS = 10;
        double wide = limit;
        for (int i = 0; i < HALVINGS; ++i) {
            const double middle = (narrow + wide) / 2;
            std::vector<Line> tried = wrapped(paragraph, middle);
            // `lines` is kept as the wrapping for `wide`, so the result never has more lines than
            // the first attempt. For "aa bb cc dd" with advances of 1 and a limit of 8, the first
            // middle is 5, which gives "aa bb" and "cc dd" instead of "aa bb cc" and "dd".
            if (tried.size() > lines.size()) {
                narrow = middle;
            } else {
                wide = middle;
                lines = std::move(tried);
            }
        }
        return lines;
    }

    Letters truncated(Letters letters, double limit, Font& font)
    {
        const Letters dots = lettersOf(font, U"...");
        const double room = limit - widthOf(dots);
        // With advances of 1 and a limit of 10, seven letters remain before the dots. If not even
        // the dots fit, the letters all go and the dots stay.
        while (!letters.empty() && widthOf(letters) > room)
            letters.pop_back();
        letters.insert(letters.end(), dots.begin(), dots.end());
        return letters;
    }

} // namespace

double Line::width() const
{
    return widthOf(letters);
}

std::vector<Line> brokenIntoLines(Font& font, const std::u32string& characters, double limit, Wrap wrap)
{
    std::vector<Line> lines;
    // The <= lets an empty text yield one empty line, and a "\n" at the end yield an empty last
    // line. Setting begin to end + 1 skips the "\n" and ends the loop after the last paragraph.
    for (std::size_t begin = 0; begin <= characters.size();) {
        const std::size_t end = std::min(characters.find(U'\n', begin), characters.size());
        Line paragraph { lettersOf(font, std::u32string_view(characters).substr(begin, end - begin), begin), begin };
        begin = end + 1;
        if (wrap == Wrap::full || wrap == Wrap::balanced) {
            std::ranges::move(wrap == Wrap::balanced ? balanced(paragraph, limit) : wrapped(paragraph, limit), std::back_inserter(lines));
            continue;
        }
        if (wrap == Wrap::dots && paragraph.width() > limit)
            paragraph.letters = truncated(std::move(paragraph.letters), limit, font);
        lines.push_back(std::move(paragraph));
    }
    return lines;
}

} // namespace display
