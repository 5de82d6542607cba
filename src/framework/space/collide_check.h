#pragma once

#include "space/collider.h"
#include "space/collision_rect.h"

#include <optional>

namespace space {

/// Finds the overlap of two colliders. Each collision plane uses one check.
class ICollideCheck {
public:
    virtual ~ICollideCheck() = default;

    /// The overlap from the point of view of the first collider (see `CollisionRect`); none if it is smaller than a
    /// thousandth of a pixel.
    virtual std::optional<CollisionRect> isCollided(const RectCollider& first, const RectCollider& second) const = 0;
};

/// Compares only the rectangles.
class RectCollideCheck : public ICollideCheck {
public:
    std::optional<CollisionRect> isCollided(const RectCollider& first, const RectCollider& second) const override;

    static std::optional<CollisionRect> getIntersection(const base::Rectangle& first, const base::Rectangle& second);

protected:
    /// Whether two colliders can meet, judged only by their cells in the quad tree: one cell must contain the other. A
    /// collider on level 0, or without a cell, can meet every other one.
    static bool hasValidCollision(const RectCollider& first, const RectCollider& second);
};

/// Counts sloped tiles only up to their surface, so that units stand on slopes.
class TerrainCollideCheck : public RectCollideCheck {
public:
    std::optional<CollisionRect> isCollided(const RectCollider& first, const RectCollider& second) const override;
};

/// If two colliders overlap, applies the matching interactions of the first one and then of the second one. `in` holds the
/// codes that the second one sends and the first one accepts, `out` the reverse.
void meetWithCodes(const ICollideCheck& check, RectCollider& first, RectCollider& second, std::uint32_t in, std::uint32_t out);

/// Works like `meet` below, but with this team and these codes in place of the first collider's own. This helps to find out
/// why a pair does not react.
inline void debugWithScout(const ICollideCheck& check, RectCollider& first, std::uint32_t teamCode, std::uint32_t inwardActionCode,
    std::uint32_t outwardActionCode, RectCollider& second)
{
    if (teamCode & second.teamCode())
        return;
    const std::uint32_t in = second.outwardActionCode() & inwardActionCode;
    const std::uint32_t out = outwardActionCode & second.inwardActionCode();
    if (in | out)
        meetWithCodes(check, first, second, in, out);
}

/// Lets two colliders react if they overlap, their teams share no bit, and some of their codes match.
inline void meet(const ICollideCheck& check, RectCollider& first, RectCollider& second)
{
    debugWithScout(check, first, first.teamCode(), first.inwardActionCode(), first.outwardActionCode(), second);
}

} // namespace space
