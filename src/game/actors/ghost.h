#pragma once

#include "actors/base_flowing_unit.h"
#include "frames/units/enemy_frames.h"

namespace actors {

/// Floats about its place and screams, which stuns the knight.
class Ghost : public BaseFlowingUnit {
public:
    using Rank = frames::GhostFrame::Rank;

    Ghost(rules::ILevel& level, base::Point place, Rank rank);

    /// How often it dodges.
    static inline double CHEATING_FLASH_PROP = 0.25;

    /// Comes out of a unit that has turned to stone. With the ghost that life of the unit ends.
    void leave(BaseObject& target);
    /// Comes out of a dead unit, and fades after a while.
    void rise();
    /// Flies to its unit and is gone.
    void returnTo(base::Point place);

    void reset(Reset type = {}) override;
    bool update() override;
    void dispose() override;

protected:
    double cheatingFlashProbability() const override { return CHEATING_FLASH_PROP; }
    bool allowAIPatrol() const override { return !decision().isFarFromSpawnPosition(REACH, REACH); }
    void flashNow() override;
    void actionAttack() override;

private:
    static constexpr double REACH = 960;

    void drift();
    void moveEased(base::Point goal, double duration);

    base::Link<BaseObject> target_;
    int countDown_ = -1; ///< steps
    tween::Timeline flight_;
};

} // namespace actors
