#pragma once

#include "display/texture.h"

#include <memory>

namespace display {

/// How one character is drawn, for a text size of 1. Multiply by the size wanted.
struct Glyph {
    std::shared_ptr<const Texture> texture; // none for blanks
    base::Rectangle box; // relative to the pen, which is at the top of the line
    double advance = 0;
};

/// The characters of one typeface. Lengths are for a text size of 1.
class Font {
public:
    virtual ~Font() = default;

    /// Returns null if the font lacks the character.
    virtual const Glyph* glyph(char32_t character) = 0;
    virtual double lineHeight() const = 0;
    /// The distance from the top of a line to its baseline.
    virtual double baseline() const = 0;
};

} // namespace display
