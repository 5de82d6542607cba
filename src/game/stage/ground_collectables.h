#pragma once

#include "base/link.h"
#include "stage/collectables.h"
#include "values/velocity_property.h"

namespace actors {
class HPInteraction;
}

namespace stage {

/// A pick-up that pops out of a chest or an enemy. It falls, rides on platforms, and vanishes after a while.
class BaseGroundCollectable : public BaseCollectable {
public:
    void reset(Reset type = {}) override;
    bool update() override;
    void reactToInteraction(const space::Contact& contact) override;

protected:
    struct Nature {
        double jump; ///< pixels up; a random number up to 100 is added
        double gravity; ///< pixels down in each step
        double duration; ///< seconds until it begins to blink
    };
    BaseGroundCollectable(rules::ILevel& level, base::Point place, std::initializer_list<catalog::Sprite> sprites,
        const Nature& nature, std::shared_ptr<space::IInteraction> value = nullptr);

    /// Sets whether the knight can take the object. He can do so half a second after it has appeared.
    virtual void setCollectable(bool value) = 0;
    void createGainEffect() override { sparkle(SPARKLE); }

    static constexpr double SPARKLE = 0.6;

private:
    void flash();

    Nature nature_;
    values::VelocityProperty moveX_;
    values::VelocityProperty moveY_;
    base::Link<actors::LevelObject> currentMovingPlatform_;
};

/// A heart. It gives half a hit point, or coins if the knight has full health.
class Heart : public BaseGroundCollectable {
public:
    Heart(rules::ILevel& level, base::Point place);

protected:
    void setCollectable(bool value) override;
    void collectNow() override;

private:
    Heart(rules::ILevel& level, std::shared_ptr<actors::HPInteraction> health, base::Point place);

    std::shared_ptr<actors::HPInteraction> health_;
};

class GroundCoin : public BaseGroundCollectable {
protected:
    GroundCoin(rules::ILevel& level, double value, base::Point place);
    void setCollectable(bool value) override;
    void collectNow() override;

private:
    GroundCoin(rules::ILevel& level, std::shared_ptr<space::IInteraction> value, base::Point place);

    std::shared_ptr<space::IInteraction> value_;
};

class SmallGroundCoin : public GroundCoin {
public:
    SmallGroundCoin(rules::ILevel& level, base::Point place);
};

class LargeGroundCoin : public GroundCoin {
public:
    LargeGroundCoin(rules::ILevel& level, base::Point place);
    void reset(Reset type = {}) override;
};

} // namespace stage
