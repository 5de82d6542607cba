#pragma once

#include "level/spawn_point.h"
#include "space/game_object.h"

namespace scripts {

/// Of something on which the way may depend: when it is gone it comes back as soon as nobody sees its place.
class UnseenSpawnPoint : public level::BaseSpawnPoint {
public:
    UnseenSpawnPoint(space::IGameObject& object, const base::Rectangle& area, std::function<bool(const base::Rectangle&)> isSeen)
        : BaseSpawnPoint([&object] { return &object; }, { area.x, area.y }, INFINITY_RESPAWN)
        , isSeen_(std::move(isSeen))
    {
        spreadWithinRect(area);
    }

    void setActivated(bool value) override
    {
        if (isConditionValid() && !isSeen_(area()))
            perform();
        BaseSpawnPoint::setActivated(value);
    }

private:
    std::function<bool(const base::Rectangle&)> isSeen_;
};

} // namespace scripts
