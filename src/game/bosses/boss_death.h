#pragma once

#include "bosses/base_boss.h"
#include "bosses/death_frame.h"

namespace bosses {

/// The boss of level 20 is hit only while it shows itself. Hidden, it lets blades grow out of the ground.
class BossDeath : public BaseBoss {
public:
    BossDeath(rules::ILevel& level, double x, double y, cycle::WaveTrigger& trigger);

    void reset(std::string_view type = {}) override;

private:
    Fall fall() override { return { stateDeath_, true, 0, 45 }; }
    void play(BossDeathFrame::Move move, double at = 0, std::function<void()> onComplete = {});
    void appearFirst();
    void idle();

    /// The tiles of the platform on which it stands.
    std::vector<base::Point> platform();
    void createGroundReapers();
    void gotoRandomLocation();
    void createRotatingReapers(std::initializer_list<base::Point> directions);

    std::shared_ptr<BossDeathFrame> frame_;
    tween::Timeline reapers_;
    std::vector<base::Point> tiles_;

    ai::BaseTimelineState stateStartAni_ { .action = [this] { appearFirst(); } };
    ai::BaseTimelineState stateIdle_ { .action = [this] { idle(); }, .next = &stateIdle_ };
    ai::BaseTimelineState stateAtkDisappear_ { .action = [this] { play(BossDeathFrame::Disappear); }, .next = &stateHidden_ };
    ai::BaseTimelineState stateHidden_ { .action = [this] { play(BossDeathFrame::Hidden); }, .next = &stateHidden_ };
    ai::BaseTimelineState stateAtkAppear_ { .action = [this] { play(BossDeathFrame::Apper); } };
    ai::BaseTimelineState stateHideWeapon_ { .action = [this] { play(BossDeathFrame::HideWeapon); }, .next = &stateWithoutWeapon_ };
    ai::BaseTimelineState stateWithoutWeapon_ { .action = [this] { play(BossDeathFrame::WithoutWeapon); },
        .next = &stateWithoutWeapon_ };
    ai::BaseTimelineState stateShowWeapon_ { .action = [this] { play(BossDeathFrame::ShowWeapon); } };
    ai::BaseTimelineState stateAtkShadowWeapon_ { .action = [this] { play(BossDeathFrame::AtkShadowWeapon, 0.5); } };
    ai::BaseTimelineState stateDeath_ { .action = [this] { play(BossDeathFrame::Defeat); }, .next = &stateDeath_ };
};

} // namespace bosses
