#pragma once

#include "actors/base_projectile.h"

namespace frames {
class BombFrame;
class PickaxeFrame;
class PoisonPortionFrame;
class SingleLayerFrame;
} // namespace frames
namespace level {
class GameClip;
}

namespace actors {

/// A bomb. It explodes two seconds after it has landed, unless the knight breaks it before.
class Bomb : public BaseProjectile {
public:
    Bomb(rules::ILevel& level, base::Point place);
    void reset(Reset type = {}) override;
    void reactToInteraction(const space::Contact& contact) override;

protected:
    void touchGround() override;
    void deathNow() override;
    /// Called when the bomb bounces off a head. If it is the head of the knight or of a boss, the fuse burns on. Otherwise
    /// the fuse goes out, and is lit again when the bomb lands on the ground.
    void onHeadJump(const BaseObject& other) override;
    void leaveHead(double lift) override { stepOverSpeedY_.push(-lift); }
    void knockback(bool, bool, Force) override { }

private:
    void explode();

    std::shared_ptr<frames::BombFrame> frame_;
};

/// A ball of fire. It explodes where it meets terrain, but flies through one-way platforms.
class FireBall : public BaseProjectile {
public:
    FireBall(rules::ILevel& level, base::Point place);
    void reset(Reset type = {}) override;
    void setActivated(bool value) override;
    bool update() override;
    void reactToInteraction(const space::Contact& contact) override;

protected:
    double gravityDelta() const override { return BaseProjectile::gravityDelta() / 3; }

private:
    std::shared_ptr<level::GameClip> animation_;
};

/// A pickaxe thrown high.
class PickaxeProjectile : public BaseProjectile {
public:
    PickaxeProjectile(rules::ILevel& level, base::Point place);
    void reset(Reset type = {}) override;
    void throwOut(FreeFall freeFall = FreeFall::no) override;
    void reactToInteraction(const space::Contact& contact) override;

protected:
    void touchGround() override { dispose(); }

private:
    std::shared_ptr<frames::PickaxeFrame> frame_;
};

/// A flask of poison. It breaks on the ground and leaves a cloud.
class PoisonPortion : public BaseProjectile {
public:
    PoisonPortion(rules::ILevel& level, base::Point place);
    /// If the carrier is stopped before the throw, the flask flies all the same.
    void letGo() override { throwOut(); }

protected:
    void touchGround() override;
};

/// A rock that falls from the ceiling and shatters on the ground.
class Rock : public BaseProjectile {
public:
    Rock(rules::ILevel& level, base::Point place);
    void reset(Reset type = {}) override;
    bool update() override;
    void reactToInteraction(const space::Contact& contact) override;

protected:
    double gravityDelta() const override { return BaseProjectile::gravityDelta() / 2; }

private:
    std::shared_ptr<frames::SingleLayerFrame> image_;
    tween::Timeline shaking_;
};

} // namespace actors
