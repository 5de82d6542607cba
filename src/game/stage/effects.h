#pragma once

#include "actors/base_animated_object.h"
#include "catalog/sprite.h"

#include <initializer_list>

namespace stage {

/// A short clip without a collider. It is removed when it is over.
class EffectObject : public actors::BaseAnimatedObject {
public:
    bool update() override;

    void setScale(double value);
    void setColor(std::uint32_t value);

protected:
    EffectObject(rules::ILevel& level, base::Point place, std::initializer_list<catalog::Sprite> sprites,
        const frames::FrameParser& setting, double framesPerSecond = 12);

    /// Called in each step but the last.
    virtual void move() { }
    virtual void onEnd() { }
};

/// A puff that rises.
class AirObject : public EffectObject {
public:
    AirObject(rules::ILevel& level, base::Point place);

protected:
    void move() override;
};

/// The dust of a run. It drifts back, and ends in a puff if the knight is still running.
class RunAirObject : public EffectObject {
public:
    RunAirObject(rules::ILevel& level, base::Point place);

protected:
    void move() override;
    void onEnd() override;
};

/// The trail of a dash.
class BoostAirObject : public EffectObject {
public:
    BoostAirObject(rules::ILevel& level, base::Point place);
};

/// The spark on somebody who is hit.
class HitObject : public EffectObject {
public:
    HitObject(rules::ILevel& level, base::Point place);
};

/// The spark with which a bullet ends.
class BulletHitObject : public EffectObject {
public:
    BulletHitObject(rules::ILevel& level, base::Point place);
    void reset(Reset type = {}) override;
};

/// The sparkle of a pick-up.
class GainEffect : public EffectObject {
public:
    GainEffect(rules::ILevel& level, base::Point place);
    void reset(Reset type = {}) override;
    void multiplyScale(double factor);
};

class JumpAnimatedObject : public EffectObject {
public:
    JumpAnimatedObject(rules::ILevel& level, base::Point place);
};

/// The mark of a jump off a head.
class HeadJumpAnimatedObject : public EffectObject {
public:
    HeadJumpAnimatedObject(rules::ILevel& level, base::Point place);
};

} // namespace stage
