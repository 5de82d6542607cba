#pragma once

#include "bosses/boss_frame.h"
#include "rules/level.h"

#include <map>

namespace bosses {

/// An orc on a giant spider. The orc throws things, and the spider spits.
class BossSpiderFrame : public BaseBossFrame {
public:
    BossSpiderFrame(rules::ILevel& level, const space::BaseCoordination& coordination);

    enum Move {
        Default,
        JumpUp,
        ReachTop,
        FallDown,
        Run,
        AtkThrow,
        AtkShoot,
        AtkShortJmp,
        StartAni,
        Defeat
    };
    void play(Move move, tween::Timeline& timeline, double at = 0, std::function<void()> onComplete = {});

    /// Lets the rider snarl and the spider answer.
    void soundOrc();
    void soundSpider();
    /// Makes a puff of dust.
    void createAir();
    /// Lets the spider spit backward.
    void createShot();

private:
    static const std::map<Move, Label<BossSpiderFrame>>& labels();
    void soundKiss();
    void soundStep();
    void throwOut();

    rules::ILevel& level_;
    const space::BaseCoordination& coordination_;
    display::TextureClip* ropeClip_;
    tween::Timeline answer_;
};

} // namespace bosses
