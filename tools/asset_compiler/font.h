#pragma once

#include <filesystem>

namespace assets {

/// Bakes a font into one page: white glyphs over an outline of ink, so that a tint colours the letter and leaves its
/// outline dark. Writes TARGET.png and TARGET.xml, which describes the glyphs in pixels of the page.
void bakeFont(const std::filesystem::path& font, const std::filesystem::path& target);

} // namespace assets
