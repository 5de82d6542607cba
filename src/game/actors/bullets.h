#pragma once

#include "actors/base_bullet.h"

namespace frames {
class FireBulletFrame;
class PickaxeFrame;
class ScreamFrame;
class AcidFrame;
} // namespace frames
namespace level {
class GameClip;
}

namespace actors {

/// An arrow. It lies on the bow until it is shot. Terrain stops it, but moving platforms and liquids do not.
class Arrow : public BaseBullet {
public:
    Arrow(rules::ILevel& level, base::Point place);
    void reset(Reset type = {}) override;
    void reactToInteraction(const space::Contact& contact) override;
    void throwOut(FreeFall freeFall = FreeFall::no) override;

private:
    std::shared_ptr<space::RectCollider> collider_;
};

/// Acid. It flies on through the objects that it hurts.
class Acid : public BaseBullet {
public:
    Acid(rules::ILevel& level, base::Point place);
    void reset(Reset type = {}) override;
};

class FireBullet : public BaseBullet {
public:
    FireBullet(rules::ILevel& level, base::Point place);

    /// Sets its direction: an angle of 0 points to the right, and pi / 2 down. If it is mirrored, 0 points to the left.
    void aim(double angleInRad, double adjustSpeedRatio = 1);

private:
    std::shared_ptr<frames::FireBulletFrame> frame_;
};

/// A pickaxe that is thrown flat. It spins until it ends.
class PickaxeBullet : public BaseBullet {
public:
    PickaxeBullet(rules::ILevel& level, base::Point place);
    void reset(Reset type = {}) override;
    void throwOut(FreeFall freeFall = FreeFall::no) override;

private:
    void spin();

    std::shared_ptr<frames::PickaxeFrame> frame_;
};

/// One of Death's blades.
class RotatingReaper : public BaseBullet {
public:
    RotatingReaper(rules::ILevel& level, base::Point place);
    void setActivated(bool value) override;

    /// Lets it fly in one of eight directions: each axis gets -1, 0 or 1.
    void fly(int multiplierX, int multiplierY);

private:
    std::shared_ptr<level::GameClip> animation_;
};

/// A ghost's scream. It is shown for 0.4 seconds, but can stun the knight only in one game step in the middle of this time.
class Scream : public BaseBullet {
public:
    Scream(rules::ILevel& level, base::Point place);
    void reset(Reset type = {}) override;
    void reactToInteraction(const space::Contact&) override { }

private:
    std::shared_ptr<frames::ScreamFrame> frame_;
};

} // namespace actors
