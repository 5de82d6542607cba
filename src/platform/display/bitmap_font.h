#pragma once

#include "base/result.h"
#include "display/font.h"

#include <filesystem>
#include <unordered_map>

namespace display {

/// A font whose characters are ready-made pictures on one texture of an atlas.
class BitmapFont : public Font {
public:
    /// Reads the description of the characters. Its lengths are in pixels of the texture.
    static base::Result<std::shared_ptr<BitmapFont>> load(const std::filesystem::path& description, const Texture& texture);

    /// The font that is asked for characters which this one lacks.
    void setFallback(std::shared_ptr<Font> value) { fallback_ = std::move(value); }

    const Glyph* glyph(char32_t character) override;
    double lineHeight() const override { return lineHeight_; }
    double baseline() const override { return baseline_; }

private:
    std::unordered_map<char32_t, Glyph> glyphs_;
    double lineHeight_ = 1;
    double baseline_ = 1;
    std::shared_ptr<Font> fallback_;
};

} // namespace display
