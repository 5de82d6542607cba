#pragma once

#include "space/collider.h"
#include "space/collision_rect.h"

#include <optional>

namespace space {

/// The overlap of two rectangles as the first one sees it; none when they only touch.
std::optional<CollisionRect> intersect(const base::Rectangle& first, const base::Rectangle& second);

/// The overlap of two colliders. A sloped tile counts up to its surface only, so that units stand on slopes.
std::optional<CollisionRect> collide(const RectCollider& first, const RectCollider& second);

/// Measures two colliders, and lets the first one, then the second one apply the interactions that match. `in` is what
/// the second one sends and the first one accepts, `out` the reverse.
void meetWithCodes(RectCollider& first, RectCollider& second, std::uint32_t in, std::uint32_t out);

/// The same, when their teams share no bit and any of their codes match.
inline void meet(RectCollider& first, RectCollider& second)
{
    if (first.teamCode() & second.teamCode())
        return;
    const std::uint32_t in = second.outwardActionCode() & first.inwardActionCode();
    const std::uint32_t out = first.outwardActionCode() & second.inwardActionCode();
    if (in | out)
        meetWithCodes(first, second, in, out);
}

} // namespace space
