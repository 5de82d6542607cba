#pragma once

#include "actors/base_object.h"

namespace actors {

/// A shot that flies straight on at the same speed, until something stops it or its time is over.
class BaseBullet : public BaseObject {
public:
    static constexpr double MAX_DURATION = 5; // seconds

    void reset(Reset type = {}) override;
    bool update() override;
    void reactToInteraction(const space::Contact& contact) override;

    /// Whether the shot ends with a spark. A shot that ends because it hits somebody makes none.
    enum class Spark {
        shown,
        none
    };
    void destroyBullet(Spark spark = Spark::shown);

protected:
    BaseBullet(rules::ILevel& level, base::Point place, Trait traits = {});

    /// Whether the shot ends when it hits somebody.
    enum class Contact {
        ends,
        passes
    };
    void setDamage(std::shared_ptr<space::RectCollider> collider, Contact contact, double damage, std::uint32_t effects = 0);

    /// How many pixels it flies in a step. A mirrored bullet flies to the other side.
    double speedX_ = 0;
    double speedY_ = 0;
    /// Whether it has been shot. Until then it does not fly, and its time does not run.
    bool isShot_ = true;

private:
    int steps_ = 0;
};

} // namespace actors
