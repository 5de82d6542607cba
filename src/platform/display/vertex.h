#pragma once

#include "base/geometry.h"

#include <array>
#include <cstdint>
#include <span>
#include <vector>

namespace display {

/// One corner of a quad as the graphics card gets it. Everything that may differ from node to node is stored here, so that a
/// whole frame needs few draw calls.
struct Vertex {
    float x = 0; // pixels of the target, from the top left
    float y = 0;
    float u = 0; // 0 to 1 across the sheet
    float v = 0;
    std::array<std::uint8_t, 4> color { 255, 255, 255, 255 }; // red, green, blue, alpha; multiplies the picture
    std::array<std::uint8_t, 4> effect { 0, 0, 0, 255 }; // light that is added, and the saturation
    float cover = 1; // 1: the quad covers what lies below; 0: its colour is added to that
};

/// The part of a quad that lies within the rectangle: a convex shape, or nothing.
std::vector<Vertex> clipped(std::span<const Vertex> quad, const base::Rectangle& clip);

} // namespace display
