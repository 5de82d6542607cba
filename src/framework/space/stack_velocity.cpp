/*
 * Adds up several velocities per axis and moves a coordination by the sums. The velocities advance
 * once per step, either in the first move or, without a move, in `update`; `hasAdvanced_` tells
 * which. They are held by plain pointers, so they must outlive their use here.
 */
#include "space/stack_velocity.h"

#include "space/coordination.h"

#include <utility>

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

StackVelocity::StackVelocity(BaseCoordination& coordination, Velocities x, Velocities y, Velocities z)
    : coordination_(coordination)
    , vectorX_(std::move(x))
    , vectorY_(std::move(y))
    , vectorZ_(std::move(z))
{
}

void StackVelocity::add(const Velocities& x, const Velocities& y)
{
    vectorX_.insert(vectorX_.end(), x.begin(), x.end());
    vectorY_.insert(vectorY_.end(), y.begin(), y.end());
}

double StackVelocity::deltaX() const
{
    // Mirroring turns only the stacked velocities round; the additional values and the reference's
    // movement are added unchanged.
    return coordination_.isMirrorX() ? -sum(vectorX_) : sum(vectorX_);
}

double StackVelocity::deltaY() const
{
    return coordination_.isMirrorY() ? -sum(vectorY_) : sum(vectorY_);
}

double StackVelocity::deltaZ() const
{
    return sum(vectorZ_);
}

void StackVelocity::moveCoordinationBy(const BaseCoordination* reference, double additionalX, double additionalY, double additionalZ)
{
    // A second move before the next `update` uses the same deltas again instead of advancing the
    // velocities twice.
    if (!std::exchange(hasAdvanced_, true))
        NodeCycle::update();
    const Movement ride = reference ? reference->recordMovement() : Movement {};
    coordination_.moveBy(deltaX() + additionalX + ride.x, deltaY() + additionalY + ride.y, deltaZ() + additionalZ + ride.z);
}

void StackVelocity::stopAll(unsigned axes)
{
    // `axes` is a set of bits, so several axes can be stopped in one call.
    for (const auto& [axis, velocities] : { std::pair { X, &vectorX_ }, { Y, &vectorY_ }, { Z, &vectorZ_ } }) {
        if (!(axes & axis))
            continue;
        for (values::VelocityProperty* velocity : *velocities)
            velocity->stop();
    }
}

void StackVelocity::init()
{
    // Keeps the velocities from being registered twice. Those that `add` brings in later count in
    // the sums but are not registered here.
    if (isInited())
        return;
    for (const Velocities* velocities : { &vectorX_, &vectorY_, &vectorZ_ }) {
        for (auto velocity = velocities->rbegin(); velocity != velocities->rend(); ++velocity)
            registerCycle(**velocity);
    }
    NodeCycle::init();
}

void StackVelocity::reset(Reset type)
{
    NodeCycle::reset(type);
    stopAll();
    // Otherwise the first move after the reset would not advance the velocities.
    hasAdvanced_ = false;
}

bool StackVelocity::update()
{
    // Clears the flag in either case, which opens the next step.
    if (!std::exchange(hasAdvanced_, false))
        NodeCycle::update();
    return true;
}

void StackVelocity::dispose()
{
    NodeCycle::dispose();
    stopAll();
}

} // namespace space
