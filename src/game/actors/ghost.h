#pragma once

#include "actors/base_flowing_unit.h"
#include "frames/units/enemy_frames.h"

namespace actors {

/// A ghost. It floats about its place and screams, which stuns the knight.
class Ghost : public BaseFlowingUnit {
public:
    using Rank = frames::GhostFrame::Rank;

    Ghost(rules::ILevel& level, base::Point place, Rank rank);

    /// The share of blows that it dodges.
    static inline double CHEATING_FLASH_PROP = 0.25;

    /// Lets it come out of a unit that has turned to stone. If the ghost is beaten, the unit dies, too.
    void leave(BaseObject& target);
    /// Lets it come out of a dead unit, and fade after a while.
    void rise();
    /// Lets it fly back to its unit and disappear.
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
    int countDown_ = -1; ///< steps until it fades; -1 if it stays
    tween::Timeline flight_;
};

} // namespace actors
