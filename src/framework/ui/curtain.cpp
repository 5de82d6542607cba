#include "ui/curtain.h"

#include "display/node_number.h"
#include "tween/timeline.h"
#include "widgets/control.h"
#include "widgets/pop_ups.h"

namespace ui {

namespace {

    /// The y at which the cover ends. This includes pictures that hang below the stage, such as a fringe.
    double lowerEnd(display::Node& cover)
    {
        widgets::measure(cover);
        const auto* const container = dynamic_cast<const display::Container*>(&cover);
        return (container ? container->Container::boundsBy(cover.matrix()) : cover.bounds()).bottom();
    }

} // namespace

void lowerCurtain(std::shared_ptr<display::Node> cover)
{
    display::Stage::current().addChild(cover);
    cover->setTouchable(false);
    cover->setY(-lowerEnd(*cover));
    tween::play({ .duration = 0.2, .changes = { { display::number(*cover, display::Property::y), 0 } }, .ease = tween::quadIn },
        tween::mainJuggler())
        .keep();
    tween::mainJuggler().call(0.24, [cover] { cover->removeFromParent(); }).keep();
}

void raiseCurtain(std::shared_ptr<display::Node> cover)
{
    display::Stage& stage = display::Stage::current();
    cover->removeFromParent();
    stage.addChildAt(cover, stage.indexOf(widgets::PopUps::current().layer()).value_or(stage.numChildren()));
    cover->setTouchable(false);
    const tween::Change up { display::number(*cover, display::Property::y), cover->y() - lowerEnd(*cover) };
    tween::play({ .duration = CURTAIN_SECONDS, .changes = { up }, .ease = tween::quadIn, .onComplete = [cover] { cover->removeFromParent(); } },
        tween::mainJuggler())
        .keep();
}

} // namespace ui
