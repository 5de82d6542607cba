#pragma once

#include "actors/base_animated_object.h"

namespace actors {

/// A mark below the feet of a unit. It disappears with the unit.
class ShieldMark : public BaseAnimatedObject {
public:
    using BaseAnimatedObject::BaseAnimatedObject;

    /// Moves to a unit at once and then follows it.
    void follow(space::BaseCoordination& owner);

    bool update() override;
    void dispose() override;
};

/// The shield that shows below a unit which has warded off a hit or is immune to it.
class DefenceObject : public ShieldMark {
public:
    explicit DefenceObject(rules::ILevel& level);

    /// Shows it for another three seconds.
    void prolong() { countTime_ = DURATION; }

    void reset(Reset type = {}) override;
    bool update() override;

private:
    static constexpr double DURATION = 3;
    double countTime_ = DURATION;
};

/// The breaking shield that shows below a unit whose defence was broken.
class BreakDefenceObject : public ShieldMark {
public:
    explicit BreakDefenceObject(rules::ILevel& level);

    bool update() override;
};

} // namespace actors
