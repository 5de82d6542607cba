#pragma once

#include "actors/base_object.h"

namespace actors {

/// A shot that flies straight on at the same speed, until it is stopped or too old.
class BaseBullet : public BaseObject {
public:
    static constexpr double MAX_DURATION = 5; // seconds

    void reset(Reset type = {}) override;
    bool update() override;
    void reactToInteraction(const space::Contact& contact) override;

    /// Once, with a spark if something has stopped it.
    enum class Spark {
        shown,
        none
    };
    void destroyBullet(Spark spark = Spark::shown);

protected:
    BaseBullet(rules::ILevel& level, base::Point place, Trait traits = {});

    /// Where it hurts. One that ends on contact is stopped by whom it hits.
    enum class Contact {
        ends,
        passes
    };
    void setDamage(std::shared_ptr<space::RectCollider> collider, Contact contact, double damage, std::uint32_t effects = 0);

    /// Pixels in a step. A mirrored bullet flies to the other side.
    double speedX_ = 0;
    double speedY_ = 0;
    /// It flies and grows old.
    bool isShot_ = true;

private:
    int steps_ = 0;
};

} // namespace actors
