#pragma once

#include "display/font.h"

#include <filesystem>
#include <vector>

namespace display {

/// A border around each character. Its width is a share of the text size.
struct FontBorder {
    double width = 0;
    std::uint32_t color = 0;
};

/// Characters of any language, such as those in the names of players. Each is drawn from a font file when it is first needed.
class OutlineFont : public Font {
public:
    /// Takes each character from the first file that has it. Files that cannot be read are left out with a log line.
    explicit OutlineFont(const std::vector<std::filesystem::path>& files, FontBorder border = {});
    ~OutlineFont() override;

    /// Whether a file has the character; nothing is drawn.
    bool has(char32_t character) const;
    const Glyph* glyph(char32_t character) override;
    double lineHeight() const override;
    double baseline() const override;

private:
    struct Cache;
    std::unique_ptr<Cache> cache_;
};

} // namespace display
