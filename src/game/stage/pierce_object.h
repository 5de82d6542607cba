#pragma once

#include "actors/base_animated_object.h"
#include "tween/timeline.h"

#include <memory>

namespace frames {
class HiddenPierceFrame;
}

namespace stage {

/// Thorns on a floor, a wall or a ceiling. They kill at a touch.
class PierceObject : public actors::BaseAnimatedObject {
public:
    enum class Kind {
        plain, ///< they are always out
        hidden, ///< they come out when `showPierce` is called
        watching ///< they come out when something comes near them
    };
    /// `type` is `Border::BOTTOM` for a floor, `Border::TOP` for a ceiling, `Border::LEFT` or `Border::RIGHT` for a wall.
    PierceObject(rules::ILevel& level, base::Point place, std::uint32_t type, Kind kind);

    /// Makes hidden thorns tremble, then come out for two seconds.
    void showPierce();

    /// Whether the thorns hurt the knight. Thorns on the floor do so only while he stands on it: he can jump through their
    /// tips. Thorns on a wall do so only while he is in the air: he can walk up to them. Thorns on a ceiling always do.
    bool hurtsPlayer(bool isStickOnGround) const override;
    void reactToInteraction(const space::Contact& contact) override;

private:
    std::uint32_t type_;
    std::shared_ptr<frames::HiddenPierceFrame> hidden_;
    tween::Timeline timeline_;
};

} // namespace stage
