#pragma once

#include "cycle/timer.h"
#include "level/spawn_point.h"
#include "space/game_object.h"

namespace scripts {

/// Watches an object without which the knight may be stuck. After the object has gone, it comes back as soon as its place is
/// out of sight, or after a few seconds in sight.
class UnseenSpawnPoint : public level::BaseSpawnPoint {
public:
    static constexpr double SECONDS_IN_SIGHT = 5;

    UnseenSpawnPoint(space::IGameObject& object, const base::Rectangle& area, const cycle::Timer& timer,
        std::function<bool(const base::Rectangle&)> isSeen)
        : BaseSpawnPoint([&object] { return &object; }, { area.x, area.y }, INFINITY_RESPAWN)
        , timer_(timer)
        , isSeen_(std::move(isSeen))
    {
        spreadWithinRect(area);
    }

    void setActivated(bool value) override
    {
        if (!isConditionValid())
            missedSince_.reset();
        else if (!isSeen_(area()) || isMissedForLong())
            perform();
        BaseSpawnPoint::setActivated(value);
    }

private:
    bool isMissedForLong()
    {
        const int now = timer_.totalElapseFrames();
        if (!missedSince_)
            missedSince_ = now;
        return now - *missedSince_ >= SECONDS_IN_SIGHT * timer_.framePerSecond();
    }

    const cycle::Timer& timer_;
    std::optional<int> missedSince_; ///< the step in which the place was first seen without the object
    std::function<bool(const base::Rectangle&)> isSeen_;
};

} // namespace scripts
