#include "ui/loading_progress.h"

#include "display/node_number.h"
#include "display/quad.h"
#include "display/stage.h"
#include "tween/timeline.h"

#include <algorithm>

namespace ui {

LoadingProgress::LoadingProgress(double stageWidth, double stageHeight, std::shared_ptr<display::FrameMovie> movie, double margin)
    : movie_(std::move(movie))
{
    addChild(std::make_shared<display::Quad>(stageWidth, stageHeight, 0));
    if (!movie_)
        return;
    movie_->setPosition(stageWidth - movie_->nominalWidth() - margin, stageHeight - movie_->nominalHeight());
    addChild(movie_);
}

void LoadingProgress::advance(double seconds, double target, double duration)
{
    time_ += seconds;
    value_ = target * tween::cubicIn(std::min(time_ / duration, 1.0));
    if (movie_)
        movie_->setCurrentFrame(movie_->totalFrames() * value_);
}

void lowerCurtain(std::shared_ptr<display::Node> cover)
{
    cover->setY(-cover->height());
    cover->setTouchable(false);
    display::Stage::current().addChild(cover);
    tween::play({ .duration = 0.2, .changes = { { display::number(*cover, display::Property::y), 0 } }, .ease = tween::quadIn },
        tween::mainJuggler())
        .keep();
    tween::mainJuggler().call(0.24, [cover] { cover->removeFromParent(); }).keep();
}

void raiseCurtain(std::shared_ptr<display::Node> cover)
{
    const tween::Change up { display::number(*cover, display::Property::y), cover->y() - cover->height() };
    cover->setTouchable(false);
    tween::play({ .duration = CURTAIN_SECONDS, .changes = { up }, .ease = tween::quadIn, .onComplete = [cover] { cover->removeFromParent(); } },
        tween::mainJuggler())
        .keep();
}

} // namespace ui
