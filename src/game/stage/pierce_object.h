#pragma once

#include "actors/base_animated_object.h"
#include "tween/timeline.h"

#include <memory>

namespace frames {
class HiddenPierceFrame;
}

namespace stage {

/// Thorns on one side of a tile. They kill at a touch.
class PierceObject : public actors::BaseAnimatedObject {
public:
    enum class Kind {
        plain, ///< they are always out, and are booted instead of updated
        hidden, ///< they come out when they are told to
        watching ///< they come out when the knight treads near them
    };
    /// `type` tells the side by `base::Border` bits.
    PierceObject(rules::ILevel& level, base::Point place, std::uint32_t type, Kind kind);

    /// Lets the thorns tremble and come out, for two seconds.
    void showPierce();

    /// Whether they hurt the knight. Floor thorns spare him in the air, and wall thorns while he stands.
    bool hurtsPlayer(bool isStickOnGround) const override;
    void reactToInteraction(const space::Contact& contact) override;

private:
    std::uint32_t type_;
    std::shared_ptr<frames::HiddenPierceFrame> hidden_;
    tween::Timeline timeline_;
};

} // namespace stage
