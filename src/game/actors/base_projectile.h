#pragma once

#include "actors/base_ground_object.h"

namespace actors {

/// Something that is thrown in an arc, and harms nobody before.
class BaseProjectile : public BaseGroundObject {
public:
    static constexpr double MAX_DURATION = 10; // seconds, since it was made

    /// The way of the throw: it begins fast and slows down, while the thing falls all the time.
    void setVelocities(double distanceX, double distanceY, double duration);

    void reset(Reset type = {}) override;
    bool update() override;
    void throwOut(FreeFall freeFall = FreeFall::no) override;
    /// It drops to the ground.
    void letGo() override { throwOut(FreeFall::yes); }

protected:
    BaseProjectile(rules::ILevel& level, base::Point place, Trait traits = {});

    /// The collider that falls onto terrain.
    void land(std::shared_ptr<space::RectCollider> collider);
    /// It lies on the ground, for the first time.
    virtual void touchGround() { }

private:
    int steps_ = 0;
    bool isThrown_ = false;
    bool hasLanded_ = false;
};

} // namespace actors
