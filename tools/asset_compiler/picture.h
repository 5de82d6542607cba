#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

namespace assets {

/// Red, green, blue, alpha (not premultiplied), a byte each, row by row.
struct Picture {
    Picture(int width, int height)
        : width(width)
        , height(height)
        , pixels(size_t(width) * height)
    {
    }

    uint32_t& at(int x, int y) { return pixels[size_t(y) * width + x]; }
    uint32_t at(int x, int y) const { return pixels[size_t(y) * width + x]; }

    int width;
    int height;
    std::vector<uint32_t> pixels;
};

/// Draws an SVG document, scaled to the given size in pixels.
Picture drawSvg(const std::string& document, int width, int height);

Picture readPng(const std::filesystem::path& path);
void writePng(const std::filesystem::path& path, const Picture& picture);

} // namespace assets
