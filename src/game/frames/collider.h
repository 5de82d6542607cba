#pragma once

#include "space/collider.h"

namespace frames {

/// A collider of the given place and size. With a life cycle it stays off until it is switched on, and then lasts that
/// many steps.
inline std::shared_ptr<space::RectCollider> makeCollider(
    std::uint32_t teamCode, const base::Rectangle& shape, int lifeCycle = -1)
{
    auto collider = std::make_shared<space::RectCollider>(teamCode, shape.width, shape.height);
    collider->setShape(shape);
    if (lifeCycle >= 0)
        collider->setLifeCycle(lifeCycle);
    return collider;
}

} // namespace frames
