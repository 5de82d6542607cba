#pragma once

#include "actors/level_object.h"
#include "frames/statue/statue_part.h"
#include "tween/timeline.h"
#include "values/velocity_property.h"

#include <array>
#include <memory>

namespace actors {
class Player;
}
namespace frames {
class StatueDropUnitFrame;
class StatueStageFrame;
} // namespace frames
namespace space {
class RectCollider;
}

namespace stage {

/// The statue at the end of each level. Three blows on one of its parts, or one dash, break a part off.
class StatueObject : public actors::LevelObject {
public:
    /// Whether the knight can stand on the statue's plinth.
    enum class Plinth {
        solid,
        hidden
    };
    StatueObject(rules::ILevel& level, base::Point place, Plinth plinth = Plinth::solid);

    void init() override;
    void reactToInteraction(const space::Contact& contact) override;

private:
    /// Whether an attack hits the statue itself. The colliders of its parts are wider than the statue, so it isn't enough
    /// to hit one of them. A knight who stands at the statue's foot always hits.
    bool isMetBy(const actors::Player& knight, const base::Rectangle& overlap) const;
    void smokeAndBreak(frames::StatuePart part);

    std::shared_ptr<frames::StatueStageFrame> frame_;
    space::RectCollider* foot_; ///< notices a dash along the ground
    std::array<int, 3> hits_ {};
    bool isBreaking_ = false;
};

/// The part that has broken off. When it lands, the game shows that the level is won.
class StatuePartObject : public actors::LevelObject {
public:
    StatuePartObject(rules::ILevel& level, frames::StatuePart part, base::Point place);

    void init() override;
    bool update() override;
    void reactToInteraction(const space::Contact& contact) override;

private:
    void land();

    std::shared_ptr<frames::StatueDropUnitFrame> frame_;
    tween::Timeline shake_;
    values::VelocityProperty driftX_;
    values::VelocityProperty driftY_;
    bool isFalling_ = false;
    bool isDone_ = false;
};

} // namespace stage
