#pragma once

#include "actors/interactions.h"
#include "actors/level_object.h"

namespace actors {

/// A hit as the object that takes it sees it.
struct Hit {
    LevelObject& source;
    const DamageInteraction& damage;
    /// The overlap; null for a blow that is thrown back.
    const space::CollisionRect* overlap = nullptr;
    bool isFromLeft = false;
    bool isFromTop = false;
};

} // namespace actors
