#pragma once

#include "bosses/base_boss.h"
#include "bosses/spider_frame.h"

namespace bosses {

/// The boss of level 10 throws bombs, runs, spits backward and leaps at the knight.
class BossSpider : public BaseBoss {
public:
    BossSpider(rules::ILevel& level, base::Point place, cycle::WaveTrigger& trigger);

private:
    Fall fall() override { return { stateDeath_, true, 20, 37 }; }
    /// How far it falls in a step: not at all while it leaps up.
    double gravityDelta() const override;
    /// Turns around only at walls.
    void onMoveUpdate() override;

    void play(BossSpiderFrame::Move move, double at = 0, std::function<void()> onComplete = {});
    void leap();
    void fallDown();
    void rush();
    void shoot();
    /// Moves it forward with a small jerk.
    void nudge();

    std::shared_ptr<BossSpiderFrame> frame_;
    ai::BaseTimelineState stateStartAni_ {
        .name = "startAni",
        .action = [this] { play(BossSpiderFrame::StartAni, 0, [this] { onPreActionStart(); }); },
    };
    ai::BaseTimelineState stateIdle_ { .name = "idle", .action = [this] { play(BossSpiderFrame::Default); }, .next = &stateIdle_ };
    ai::BaseTimelineState stateAtkLongJumpA_ { .name = "atkLongJumpA", .action = [this] { leap(); }, .next = &stateAtkLongJumpC_ };
    ai::BaseTimelineState stateAtkLongJumpC_ {
        .name = "atkLongJumpC",
        .action = [this] { fallDown(); },
        .next = &stateAtkLongJumpC_,
    };
    ai::BaseTimelineState stateAtkRush_ {
        .name = "atkRush",
        .action = [this] { rush(); },
        .onUpdate = [this] { onMoveUpdate(); },
        .next = &stateAtkRush_,
    };
    ai::BaseTimelineState stateAtkThrow_ { .name = "atkThrow", .action = [this] { play(BossSpiderFrame::AtkThrow); } };
    ai::BaseTimelineState stateAtkShot_ { .name = "atkShot", .action = [this] { shoot(); } };
    ai::BaseTimelineState stateDeath_ { .name = "death", .action = [this] { play(BossSpiderFrame::Defeat); }, .next = &stateDeath_ };
};

} // namespace bosses
