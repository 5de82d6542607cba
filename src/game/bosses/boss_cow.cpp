#include "bosses/boss_cow.h"

namespace bosses {

using ai::loop;
using ai::series;
using ai::starting;

BossCow::BossCow(rules::ILevel& level, base::Point place, cycle::WaveTrigger& trigger)
    : BaseBoss(level, place, trigger)
    , frame_(std::make_shared<BossCowFrame>(level, coordination(), spawnAreas()))
{
    immuneStates_ = { &stateAtkRush_ };
    setup(frame_, stateIdle_);

    const auto charge = [this] {
        return series(loop({ 3 }, does(stateAtkPrepare_)), loop({ 7, 13 }, does(stateAtkRush_)), does(stateIdle_));
    };
    const auto stamp = [this] { return does(stateAtkGround_); };
    const auto rain = [&] { return series(does(stateAtkStarFall_), loop({ 4, 7 }, does(stateIdle_)), stamp(), does(stateIdle_)); };
    setTree(series(starting(turning(), charge()), starting(turning(), rain()),
                ai::random(starting(turning(), series(stamp(), charge())), starting(turning(), rain()))),
        does(stateIdle_), stamp());
}

void BossCow::play(BossCowFrame::Move move, std::function<void()> onComplete)
{
    frame_->play(move, timeline(), 0, std::move(onComplete));
}

void BossCow::rush()
{
    play(BossCowFrame::AtkRush);
    run();
}

} // namespace bosses
