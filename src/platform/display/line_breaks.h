#pragma once

#include "display/font.h"

#include <string>
#include <vector>

namespace display {

struct Letter {
    char32_t character;
    std::size_t index; // its place in the whole text
    const Glyph* glyph;
};

struct Line {
    std::vector<Letter> letters;
    std::size_t begin; // the place of its first character in the whole text

    /// The width for a text size of 1, like all widths in this file.
    double width() const;
};

/// What happens to a line that is too long. A "\n" always ends a line.
enum class Wrap {
    none, // it stays
    dots, // it is cut and ends in "..."
    full, // it breaks, and each line is as long as it can be
    balanced // it breaks into lines of about equal length
};

std::vector<Line> brokenIntoLines(Font& font, const std::u32string& characters, double limit, Wrap wrap);

} // namespace display
