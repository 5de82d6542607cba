#pragma once

#include "actors/base_ground_object.h"

namespace actors {

/// An animal that walks. It can be stunned and leaves coins, like other enemies.
class BaseAnimalUnit : public BaseGroundObject {
public:
    BaseAnimalUnit(rules::ILevel& level, base::Point place, space::BasePlane* graphicsDisplayAt,
        space::BaseCollisionPlane* collidersDisplayAt = nullptr)
        : BaseGroundObject(level, place, ANIMAL_UNIT, graphicsDisplayAt, collidersDisplayAt)
    {
    }
};

} // namespace actors
