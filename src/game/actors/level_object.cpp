#include "actors/level_object.h"

#include "actors/base_object.h"
#include "catalog/random.h"

namespace actors {

void LevelObject::throwBomb()
{
    const double distanceX = 150 - 300 * catalog::RNG().random();
    const double distanceY = -650 - 300 * catalog::RNG().random();
    level_.factories().createBomb(position(), { distanceX, distanceY }, 2).throwOut();
}

bool hasTrait(const space::IGameObject& object, std::uint32_t traits)
{
    const auto* const levelObject = dynamic_cast<const LevelObject*>(&object);
    return levelObject && levelObject->is(traits);
}

LevelObject* platformOf(space::IGameObject* ground)
{
    auto* const platform = dynamic_cast<LevelObject*>(ground);
    return platform && platform->is(PLATFORM_MOVING) ? platform : nullptr;
}

} // namespace actors
