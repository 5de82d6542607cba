#pragma once

#include "actors/base_animated_object.h"

#include <memory>

namespace frames {
class LargeExplosionFrame;
class SmallExplosionFrame;
} // namespace frames
namespace space {
class RectCollider;
}

namespace stage {

/// A large explosion, which hurts everybody around.
class LargeExplosion : public actors::BaseAnimatedObject {
public:
    LargeExplosion(rules::ILevel& level, base::Point place);
    void reset(Reset type = {}) override;

private:
    std::shared_ptr<frames::LargeExplosionFrame> frame_;
};

/// A small explosion, which hurts only the knight.
class SmallExplosion : public actors::BaseAnimatedObject {
public:
    SmallExplosion(rules::ILevel& level, base::Point place);
    void reset(Reset type = {}) override;

private:
    std::shared_ptr<frames::SmallExplosionFrame> frame_;
};

/// Death's blade, which comes out of the ground.
class ReaperGroundObject : public actors::BaseAnimatedObject {
public:
    ReaperGroundObject(rules::ILevel& level, base::Point place);
    void reset(Reset type = {}) override;
    bool update() override;

private:
    std::shared_ptr<space::RectCollider> collider_;
};

} // namespace stage
