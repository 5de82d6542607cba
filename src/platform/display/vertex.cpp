#include "display/vertex.h"

namespace display {

namespace {

    Vertex between(const Vertex& from, const Vertex& to, float share)
    {
        const auto mix = [share](auto from, auto to) { return from + (to - from) * share; };
        Vertex vertex = from;
        vertex.x = mix(from.x, to.x);
        vertex.y = mix(from.y, to.y);
        vertex.u = mix(from.u, to.u);
        vertex.v = mix(from.v, to.v);
        for (std::size_t i = 0; i < vertex.color.size(); ++i)
            vertex.color[i] = static_cast<std::uint8_t>(mix(float(from.color[i]), float(to.color[i])) + 0.5f);
        return vertex;
    }

    /// Keeps the part of a convex shape where `inside` is not negative. It is linear in the place of the vertex.
    template <class Distance>
    std::vector<Vertex> cut(const std::vector<Vertex>& shape, Distance inside)
    {
        std::vector<Vertex> kept;
        for (std::size_t i = 0; i < shape.size(); ++i) {
            const Vertex& from = shape[i];
            const Vertex& to = shape[(i + 1) % shape.size()];
            const float fromDistance = inside(from);
            const float toDistance = inside(to);
            if (fromDistance >= 0)
                kept.push_back(from);
            if ((fromDistance >= 0) != (toDistance >= 0))
                kept.push_back(between(from, to, fromDistance / (fromDistance - toDistance)));
        }
        return kept;
    }

} // namespace

std::vector<Vertex> clipped(std::span<const Vertex> quad, const base::Rectangle& clip)
{
    const float left = float(clip.x), top = float(clip.y), right = float(clip.right()), bottom = float(clip.bottom());
    std::vector<Vertex> shape(quad.begin(), quad.end());
    shape = cut(shape, [&](const Vertex& vertex) { return vertex.x - left; });
    shape = cut(shape, [&](const Vertex& vertex) { return right - vertex.x; });
    shape = cut(shape, [&](const Vertex& vertex) { return vertex.y - top; });
    return cut(shape, [&](const Vertex& vertex) { return bottom - vertex.y; });
}

} // namespace display
