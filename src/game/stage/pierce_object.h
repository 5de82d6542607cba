#pragma once

#include "actors/base_animated_object.h"
#include "tween/timeline.h"

#include <memory>

namespace frames {
class HiddenPierceFrame;
}

namespace stage {

/// Thorns on one side of a tile. Whoever touches them dies.
class PierceObject : public actors::BaseAnimatedObject {
public:
    enum class Kind {
        plain, ///< always out; booted, not updated
        hidden, ///< comes out when told to
        watching ///< comes out when somebody treads near it
    };
    /// The side is a set of `base::Border` bits.
    PierceObject(rules::ILevel& level, base::Point place, std::uint32_t type, Kind kind);

    /// They tremble for half a second, then they are out for two.
    void showPierce();

    /// Floor thorns spare a knight in the air, wall thorns one who stands.
    bool hurtsPlayer(bool isStickOnGround) const override;
    void reactToInteraction(const space::Contact& contact) override;

private:
    std::uint32_t type_;
    std::shared_ptr<frames::HiddenPierceFrame> hidden_;
    tween::Timeline timeline_;
};

} // namespace stage
