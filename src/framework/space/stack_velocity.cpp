#include "space/stack_velocity.h"

#include "space/coordination.h"

namespace space {

namespace {

    double sum(const StackVelocity::Velocities& velocities)
    {
        double delta = 0;
        for (const values::VelocityProperty* velocity : velocities)
            delta += velocity->delta();
        return delta;
    }

} // namespace

StackVelocity::StackVelocity(BaseCoordination& coordination, Velocities x, Velocities y)
    : coordination_(coordination)
    , vectorX_(std::move(x))
    , vectorY_(std::move(y))
{
}

double StackVelocity::deltaX() const
{
    return coordination_.isMirrorX() ? -sum(vectorX_) : sum(vectorX_);
}

double StackVelocity::deltaY() const
{
    return coordination_.isMirrorY() ? -sum(vectorY_) : sum(vectorY_);
}

void StackVelocity::moveCoordinationBy(const BaseCoordination* reference, double additionalX, double additionalY)
{
    for (const Velocities* list : { &vectorX_, &vectorY_ }) {
        for (values::VelocityProperty* velocity : *list)
            velocity->update();
    }
    const Movement ride = reference ? reference->recordMovement() : Movement {};
    coordination_.moveBy(deltaX() + additionalX + ride.x, deltaY() + additionalY + ride.y);
}

void StackVelocity::stopAll(Axis axis)
{
    const auto stop = [](const Velocities& list) {
        for (values::VelocityProperty* velocity : list)
            velocity->stop();
    };
    if (axis != Axis::y)
        stop(vectorX_);
    if (axis != Axis::x)
        stop(vectorY_);
}

} // namespace space
