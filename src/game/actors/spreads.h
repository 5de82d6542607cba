#pragma once

#include "actors/base_object.h"

namespace frames {
class FireFrame;
class IceFrame;
} // namespace frames

namespace actors {

/// Fire or ice on a place of the ground. It strikes once, and spares its own team.
class BaseSpread : public BaseObject {
public:
    /// Lays it on the ground for a team. If the ground belongs to a moving platform, it moves along.
    void lay(std::uint32_t teamCode, space::IGameObject* ground);

protected:
    BaseSpread(rules::ILevel& level, base::Point place, Trait traits);
};

class Fire : public BaseSpread {
public:
    Fire(rules::ILevel& level, base::Point place);
    void reset(Reset type = {}) override;

private:
    std::shared_ptr<frames::FireFrame> frame_;
};

/// Ice. It holds whatever it catches for two seconds.
class Ice : public BaseSpread {
public:
    Ice(rules::ILevel& level, base::Point place);
    void reset(Reset type = {}) override;
    void collide() override { hasCollision_ = true; }
    void reactToInteraction(const space::Contact&) override { }

private:
    std::shared_ptr<frames::IceFrame> frame_;
    bool hasCollision_ = false;
};

} // namespace actors
