#pragma once

#include "frames/frame_parser.h"

namespace frames {

/// Makes a collider with this place and size. If a life cycle is given, the collider is off until it is switched on, and
/// then stays on for that many steps.
inline std::shared_ptr<space::RectCollider> makeCollider(
    std::uint32_t teamCode, const base::Rectangle& shape, int lifeCycle = -1)
{
    auto collider = std::make_shared<space::RectCollider>(teamCode, shape.width, shape.height);
    collider->setShape(shape);
    if (lifeCycle >= 0)
        collider->setLifeCycle(lifeCycle);
    return collider;
}

/// Makes a collider with the place and size of the rectangle `colliderName` in `setting`.
inline std::shared_ptr<space::RectCollider> makeCollider(
    std::uint32_t teamCode, const FrameParser& setting, std::string_view colliderName, int lifeCycle = -1)
{
    auto collider = makeCollider(teamCode, base::Rectangle { 0, 0, 1, 1 }, lifeCycle);
    setting.setColliderRect(colliderName, *collider);
    return collider;
}

} // namespace frames
