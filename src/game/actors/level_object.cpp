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

} // namespace actors
