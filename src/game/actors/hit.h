#pragma once

#include "actors/interactions.h"
#include "actors/level_object.h"

namespace actors {

/// A hit, seen from the object that is hit.
struct Hit {
    LevelObject& source;
    const DamageInteraction& damage;
    /// The overlap of the colliders; null if the hit comes from a shield that strikes back.
    const space::CollisionRect* overlap = nullptr;
    bool isFromLeft = false;
    bool isFromTop = false;
};

} // namespace actors
