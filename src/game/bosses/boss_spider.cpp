#include "bosses/boss_spider.h"

#include "level/script.h"

namespace bosses {

using ai::loop;
using ai::series;
using ai::starting;
using ai::weighted;

BossSpider::BossSpider(rules::ILevel& level, base::Point place, cycle::WaveTrigger& trigger)
    : BaseBoss(level, place, trigger)
    , frame_(std::make_shared<BossSpiderFrame>(level, coordination()))
{
    immuneStates_ = { &stateAtkLongJumpA_, &stateAtkRush_, &stateAtkShot_ };
    setup(frame_, stateIdle_);

    const auto throwing
        = [this] { return series(loop({ 2, 3 }, does(stateAtkThrow_, turning())), loop({ 3 }, does(stateIdle_))); };
    const auto running = [this] {
        return starting(turning(),
            series(does(stateStartAni_, [this] { frame_->soundOrc(); }), loop({ 7, 12 }, does(stateAtkRush_)),
                loop({ 3 }, does(stateIdle_))));
    };
    const auto shooting = [this] {
        return series(loop({ 1, 2 }, does(stateAtkShot_, [this] { turnBackwardTarget(); }), loop({ 2 }, does(stateIdle_))),
            loop({ 1, 2 }, does(stateIdle_)));
    };
    const auto onGround = [this] { return isStickOnGround(); };
    setTree(ai::ifElse(ai::onlyIf(onGround,
                           series(throwing(), running(), shooting(),
                               ai::random(weighted(4, does(stateAtkLongJumpA_, turning())), throwing(), running(), shooting()))),
                does(stateAtkLongJumpC_)),
        does(stateIdle_), does(stateStartAni_));
}

double BossSpider::gravityDelta() const
{
    return stateMachine().isIn(stateAtkLongJumpA_) ? 0 : BaseBoss::gravityDelta();
}

void BossSpider::onMoveUpdate()
{
    if (patrol()->isHitWall())
        patrol()->inverseMirrorXFromCollision();
}

void BossSpider::play(BossSpiderFrame::Move move, double at, std::function<void()> onComplete)
{
    frame_->play(move, timeline(), at, std::move(onComplete));
}

void BossSpider::leap()
{
    static constexpr double CROUCH = 4 / 15.0;
    static constexpr double RISE = 10 / 15.0;
    play(BossSpiderFrame::JumpUp);
    moveSpeedX_.setVelocity(script().timer(), 96, RISE, tween::linear);
    moveSpeedX_.start(CROUCH);
    moveSpeedY_.setVelocity(script().timer(), -150, RISE);
    moveSpeedY_.start(CROUCH);
    stateMachine().lastFor(CROUCH + RISE);
}

void BossSpider::fallDown()
{
    play(BossSpiderFrame::FallDown);
    nudge();
}

void BossSpider::rush()
{
    play(BossSpiderFrame::Run);
    run();
}

void BossSpider::shoot()
{
    static constexpr double DELAY = 1;
    play(BossSpiderFrame::AtkShoot, DELAY);
    for (int shot = 1; shot <= 3; ++shot)
        timeline().call(DELAY + shot * 8 / 15.0, [this] { nudge(); });
}

void BossSpider::nudge()
{
    moveSpeedX_.setVelocity(script().timer(), 10, 2 / 15.0);
    moveSpeedX_.start();
}

} // namespace bosses
