#pragma once

#include "base/geometry.h"
#include "bosses/boss_frame.h"
#include "rules/level.h"

#include <map>
#include <vector>

namespace bosses {

/// An orc on a cow. Its stamps shake the ground and bring down rocks.
class BossCowFrame : public BaseBossFrame {
public:
    /// Rocks fall in the first of the areas. The list belongs to the boss and may be filled later.
    BossCowFrame(rules::ILevel& level, const space::BaseCoordination& coordination, const std::vector<base::Rectangle>& areas);

    enum Move {
        Default,
        AtkStarFall,
        AtkPrepareRush,
        AtkRush,
        AtkGround,
        Defeat
    };
    void play(Move move, tween::Timeline& timeline, double at = 0, std::function<void()> onComplete = {});
    void stopAttack() override { rocks_.clear(); }

private:
    static const std::map<Move, Label<BossCowFrame>>& labels();
    void soundMooing1();
    void soundMooing2();
    void soundCowStep();
    void soundSingleStep();
    void createCloud();
    void createAir();
    void dropBalls();
    /// Stuns a knight who stands on the ground, however far away he is. Puffs of dust along the ground show the shock.
    void shockGround();

    rules::ILevel& level_;
    const space::BaseCoordination& coordination_;
    const std::vector<base::Rectangle>& areas_;
    tween::Timeline shake_;
    tween::Timeline wave_;
    tween::Timeline rocks_;
};

} // namespace bosses
