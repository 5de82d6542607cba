#pragma once

#include "bosses/base_boss.h"
#include "bosses/cow_frame.h"

namespace bosses {

/// The boss of level 5 charges along its platform, stamps, and brings down rocks.
class BossCow : public BaseBoss {
public:
    BossCow(rules::ILevel& level, base::Point place, cycle::WaveTrigger& trigger);

private:
    Fall fall() override { return { stateDeath_, true, 0, 37 }; }
    void play(BossCowFrame::Move move, std::function<void()> onComplete = {});
    void rush();

    std::shared_ptr<BossCowFrame> frame_;
    ai::BaseTimelineState stateIdle_ { .name = "idle", .action = [this] { play(BossCowFrame::Default); }, .next = &stateIdle_ };
    ai::BaseTimelineState stateAtkStarFall_ { .name = "atkStarFall", .action = [this] { play(BossCowFrame::AtkStarFall); } };
    ai::BaseTimelineState stateAtkPrepare_ {
        .name = "atkPrepare",
        .action = [this] { play(BossCowFrame::AtkPrepareRush); },
        .next = &stateAtkPrepare_,
    };
    ai::BaseTimelineState stateAtkRush_ {
        .name = "atkRush",
        .action = [this] { rush(); },
        .onUpdate = [this] { onMoveUpdate(); },
        .next = &stateAtkRush_,
    };
    ai::BaseTimelineState stateAtkGround_ {
        .name = "atkGround",
        .action = [this] { play(BossCowFrame::AtkGround, [this] { onPreActionStart(); }); },
    };
    ai::BaseTimelineState stateDeath_ { .name = "death", .action = [this] { play(BossCowFrame::Defeat); }, .next = &stateDeath_ };
};

} // namespace bosses
