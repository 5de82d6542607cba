#pragma once

#include "frames/single_layer_frame.h"
#include "space/collider.h"

#include <memory>

namespace frames {

/// The thorns on one side of a tile.
class PierceFrame : public SingleLayerFrame {
public:
    /// `type` is a set of `base::Border` bits. The thorns are on the first side that is set, in the order top, bottom, left,
    /// right. If none is set, the frame shows nothing.
    PierceFrame(std::uint32_t teamCode, std::uint32_t type);

    const std::shared_ptr<space::RectCollider>& collider() const { return collider_; }

private:
    std::shared_ptr<space::RectCollider> collider_;
};

/// Thorns that can hide.
class HiddenPierceFrame : public PierceFrame {
public:
    HiddenPierceFrame(std::uint32_t teamCode, std::uint32_t type);

    /// The collider that makes the thorns come out when it is touched.
    const std::shared_ptr<space::RectCollider>& triggerCollider() const { return triggerCollider_; }

    /// Hides the thorns again.
    void reset() override;
    /// Switches the trigger off: the thorns are about to come out.
    void anim1();
    /// Shows the thorns half out.
    void anim2();
    /// Shows the thorns fully out: now they are deadly.
    void anim3();

private:
    catalog::Sprite out_;
    catalog::Sprite halfOut_;
    catalog::Sprite hidden_;
    std::shared_ptr<space::RectCollider> triggerCollider_;
};

} // namespace frames
