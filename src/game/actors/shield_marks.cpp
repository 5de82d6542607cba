#include "actors/shield_marks.h"

#include "catalog/frame_resource.h"
#include "cycle/step.h"
#include "level/game_clip.h"

namespace actors {

void ShieldMark::follow(space::BaseCoordination& owner)
{
    constexpr double HEIGHT = 35;
    coordination().moveTo(owner.x(), owner.y() + HEIGHT);
    coordination().setSnapOffset(0, HEIGHT).snap(owner);
}

bool ShieldMark::update()
{
    const space::BaseCoordination* owner = coordination().snapTo();
    if (!owner || (owner->registry() && owner->registry()->isDisposed()))
        dispose();
    return BaseAnimatedObject::update();
}

void ShieldMark::dispose()
{
    coordination().unsnap();
    BaseAnimatedObject::dispose();
}

DefenceObject::DefenceObject(rules::ILevel& level)
    : ShieldMark(level, {}, {}, level.planes().effects)
{
    addGraphic(std::make_shared<display::Image>(catalog::FrameResource::texture("effect small.psd/Protection/Block"))).pivotOnMiddle();
}

void DefenceObject::reset(Reset type)
{
    ShieldMark::reset(type);
    prolong();
}

bool DefenceObject::update()
{
    countTime_ -= cycle::STEP_DURATION;
    if (countTime_ < 0)
        dispose();
    return ShieldMark::update();
}

BreakDefenceObject::BreakDefenceObject(rules::ILevel& level)
    : ShieldMark(level, {}, {}, level.planes().effects)
{
    constexpr catalog::Sprite BROKEN = "effect small.psd/Protection/Break-Shield";
    level::GameClip& clip = setupAnimation(std::make_shared<level::GameClip>(
        catalog::FrameResource::textures({ "effect small.psd/Protection/Block", BROKEN, BROKEN, BROKEN, BROKEN, BROKEN }), 2));
    clip.setLoop(false);
    clip.pivotOnMiddle();
}

bool BreakDefenceObject::update()
{
    if (animation()->isComplete()) {
        dispose();
        return true;
    }
    return ShieldMark::update();
}

} // namespace actors
