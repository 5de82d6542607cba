#pragma once

#include "actors/base_animated_object.h"
#include "catalog/sprite.h"

#include <initializer_list>
#include <memory>

namespace space {
class RectCollider;
}

namespace stage {

/// The pictures of a turning coin. The first is repeated, so that the coin shows its face longer than its edge.
inline constexpr std::initializer_list<catalog::Sprite> coinPictures = { "collectable.psd/coin/coin1",
    "collectable.psd/coin/coin1", "collectable.psd/coin/coin1", "collectable.psd/coin/coin1", "collectable.psd/coin/coin1",
    "collectable.psd/coin/coin1", "collectable.psd/coin/coin2", "collectable.psd/coin/coin3", "collectable.psd/coin/coin4",
    "collectable.psd/coin/coin5" };

/// Something for the knight to take. It disappears as soon as he touches it, and he gets its value.
class BaseCollectable : public actors::BaseAnimatedObject {
public:
    void reactToInteraction(const space::Contact& contact) override;

protected:
    BaseCollectable(rules::ILevel& level, base::Point place, std::initializer_list<catalog::Sprite> sprites,
        std::shared_ptr<space::IInteraction> value = nullptr);

    space::RectCollider& collider() { return *collider_; }
    virtual void collectNow();
    /// Shows that it was picked up.
    virtual void createGainEffect() { sparkle(); }
    void sparkle(double scale = 1) { level_.factories().createGainEffect(position(), scale); }

    /// The object's place on the stage. The spark that flies to the counter starts there.
    base::Point globalPosition() { return graphics().getGlobalPosition(x(), y()); }

private:
    std::shared_ptr<space::RectCollider> collider_;
};

/// A coin that floats where the map has put it.
class Coin : public BaseCollectable {
public:
    Coin(rules::ILevel& level, base::Point place);

protected:
    /// Shows that the coin was picked up. In a run against the clock some coins release a bomb.
    void createGainEffect() override;
};

class Key : public BaseCollectable {
public:
    Key(rules::ILevel& level, base::Point place);

protected:
    void createGainEffect() override;
};

} // namespace stage
