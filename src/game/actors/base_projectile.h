#pragma once

#include "actors/base_ground_object.h"

namespace actors {

/// An object that is thrown in an arc, and harms nobody before that.
class BaseProjectile : public BaseGroundObject {
public:
    static constexpr double MAX_DURATION = 10; // seconds after which it is removed

    /// Sets how far the throw carries it, and in how many seconds. It begins fast and slows down. Gravity is added to this.
    void setVelocities(double distanceX, double distanceY, double duration);

    void reset(Reset type = {}) override;
    bool update() override;
    void throwOut(FreeFall freeFall = FreeFall::no) override;
    /// Drops it to the ground.
    void letGo() override { throwOut(FreeFall::yes); }

protected:
    BaseProjectile(rules::ILevel& level, base::Point place, Trait traits = {});

    /// Adds the collider that meets the terrain.
    void land(std::shared_ptr<space::RectCollider> collider);
    /// Called when it lies on the ground for the first time.
    virtual void touchGround() { }

private:
    int steps_ = 0;
    bool isThrown_ = false;
    bool hasLanded_ = false;
};

} // namespace actors
