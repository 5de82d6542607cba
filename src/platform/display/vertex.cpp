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

    /// Cuts a shape at a limit on one axis. If `side` is 1, the part with the greater coordinates is kept; if it is -1,
    /// the part with the smaller ones.
    std::vector<Vertex> cut(const std::vector<Vertex>& shape, float Vertex::*coordinate, double limit, float side)
    {
        const float line = float(limit);
        const auto inside = [&](const Vertex& vertex) { return (vertex.*coordinate - line) * side; };
        const auto crossing = [&](const Vertex& kept, const Vertex& lost) {
            Vertex vertex = between(kept, lost, inside(kept) / (inside(kept) - inside(lost)));
            vertex.*coordinate = line;
            return vertex;
        };
        std::vector<Vertex> kept;
        for (std::size_t i = 0; i < shape.size(); ++i) {
            const Vertex& from = shape[i];
            const Vertex& to = shape[(i + 1) % shape.size()];
            if (inside(from) >= 0)
                kept.push_back(from);
            // Each crossing is calculated from the kept corner, whichever way the edge runs. So opposite edges of a
            // rectangle are rounded alike, and its picture stays straight.
            if ((inside(from) >= 0) != (inside(to) >= 0))
                kept.push_back(inside(from) >= 0 ? crossing(from, to) : crossing(to, from));
        }
        return kept;
    }

} // namespace

std::vector<Vertex> clipped(std::span<const Vertex> quad, const base::Rectangle& clip)
{
    std::vector<Vertex> shape(quad.begin(), quad.end());
    shape = cut(shape, &Vertex::x, clip.x, 1);
    shape = cut(shape, &Vertex::x, clip.right(), -1);
    shape = cut(shape, &Vertex::y, clip.y, 1);
    return cut(shape, &Vertex::y, clip.bottom(), -1);
}

} // namespace display
