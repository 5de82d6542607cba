#pragma once

#include "actors/base_object.h"
#include "base/link.h"
#include "bosses/boss_frame.h"
#include "rules/level.h"

#include <map>

namespace bosses {

/// An orc who grows horns and wings, vanishes, and throws fire.
class BossOrcFrame : public BaseBossFrame {
public:
    BossOrcFrame(rules::ILevel& level, const space::BaseCoordination& coordination);

    enum Move {
        Default,
        StartIdle,
        Appear,
        Disappear,
        AtkFireball,
        AtkFireblast,
        Hidden,
        Defeat
    };
    void play(Move move, tween::Timeline& timeline, double at = 0, std::function<void()> onComplete = {});

    /// Makes him a plain orc again, with empty hands.
    void reset() override;
    void afterDisappear();
    void disposeBall();
    void stopAttack() override;

private:
    static const std::map<Move, Label<BossOrcFrame>>& labels();
    enum class Look {
        plain,
        flash,
        winged
    };
    void show(Look look);
    void beforeAppear();
    void afterAppear();
    void beforeDisappear();
    void createBall();
    void throwBall();
    void soundLongGrunt();
    void createBlasts1();
    void createBlasts2();
    void createBlasts3();
    void createBlasts4();
    void createBlasts(std::initializer_list<int> directions);

    rules::ILevel& level_;
    const space::BaseCoordination& coordination_;
    display::TextureClip* wingsClip_;
    display::TextureClip* hornClip_;
    base::Link<actors::BaseObject> ball_;
    tween::Timeline shake_;
    tween::Timeline blasts_;
};

} // namespace bosses
