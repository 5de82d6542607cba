#include "space/collide_check.h"

#include "base/numbers.h"
#include "space/terrain_collider.h"

#include <stdexcept>

namespace space {

namespace {

    /// How much of the tile's height the slope cuts off, measured where the tile is tallest within the width of `other`.
    double surfaceCut(const TerrainCollider& terrain, const base::Rectangle& other)
    {
        const base::Rectangle& tile = terrain.rect();
        if (terrain.slope() < 0)
            return other.x < tile.x ? 0 : (other.x - tile.x) * -terrain.slope();
        return other.right() > tile.right() ? 0 : (tile.right() - other.right()) * terrain.slope();
    }

    /// The tile without the part that the slope cuts off. If `other` sticks out below a floor or above a ceiling, the tile
    /// is extended to cover it there. The overlap then shows how deep `other` has sunk in.
    base::Rectangle solidPart(const TerrainCollider& terrain, const base::Rectangle& other, double cut)
    {
        base::Rectangle solid = terrain.rect();
        solid.height -= cut;
        if (terrain.type() & TerrainCollider::FORCE_TOWARDS_UP) {
            if (solid.bottom() < other.bottom())
                solid.height = other.bottom() - solid.y;
            solid.y += cut;
            return solid;
        }
        if (!(terrain.type() & TerrainCollider::FORCE_TOWARDS_DOWN))
            throw std::logic_error("Unknown terrain type.");
        if (solid.y > other.y) {
            solid.height += solid.y - other.y;
            solid.y = other.y;
        }
        return solid;
    }

} // namespace

bool RectCollideCheck::hasValidCollision(const RectCollider& first, const RectCollider& second)
{
    if (first.level() <= 0 || second.level() <= 0)
        return true;
    const int deeper = first.level() - second.level();
    return deeper > 0 ? first.segment() >> 2 * deeper == second.segment() : first.segment() == second.segment() >> -2 * deeper;
}

std::optional<CollisionRect> RectCollideCheck::isCollided(const RectCollider& first, const RectCollider& second) const
{
    return hasValidCollision(first, second) ? getIntersection(first.rect(), second.rect()) : std::nullopt;
}

std::optional<CollisionRect> RectCollideCheck::getIntersection(const base::Rectangle& first, const base::Rectangle& second)
{
    const bool left = first.x >= second.x;
    const bool right = first.right() <= second.right();
    const double x = left ? first.x : second.x;
    const double width = base::cutToThousandths((right ? first.right() : second.right()) - x);
    if (width <= 0)
        return {};
    const bool top = first.y >= second.y;
    const bool bottom = first.bottom() <= second.bottom();
    const double y = top ? first.y : second.y;
    const double height = base::cutToThousandths((bottom ? first.bottom() : second.bottom()) - y);
    if (height <= 0)
        return {};
    return CollisionRect { { x, y, width, height }, left, right, top, bottom };
}

std::optional<CollisionRect> TerrainCollideCheck::isCollided(const RectCollider& first, const RectCollider& second) const
{
    if (!hasValidCollision(first, second))
        return {};
    const TerrainCollider* terrain = first.asTerrain() ? first.asTerrain() : second.asTerrain();
    if (!terrain || terrain->slope() == 0)
        return getIntersection(first.rect(), second.rect());
    const bool isFirst = terrain == &first;
    const base::Rectangle& other = isFirst ? second.rect() : first.rect();
    const double cut = surfaceCut(*terrain, other);
    if (cut == 0 || cut > terrain->rect().height)
        return getIntersection(first.rect(), second.rect());
    const base::Rectangle solid = solidPart(*terrain, other, cut);
    return isFirst ? getIntersection(solid, other) : getIntersection(other, solid);
}

void meetWithCodes(const ICollideCheck& check, RectCollider& first, RectCollider& second, std::uint32_t in, std::uint32_t out)
{
    const std::optional<CollisionRect> result = check.isCollided(first, second);
    if (!result)
        return;
    IGameObject& firstOwner = *first.owner(); // a reaction may remove colliders from their objects
    if (first.hasInteractions())
        first.applyInteractions(in, out, *second.owner(), *result);
    if (second.hasInteractions() && second.owner())
        second.applyInteractions(out, in, firstOwner, result->seenFromOther());
}

} // namespace space
