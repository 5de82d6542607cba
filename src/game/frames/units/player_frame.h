#pragma once

#include "frames/ground_unit_frame.h"

namespace frames {

/// The knight.
class PlayerFrame : public GroundUnitFrame {
public:
    explicit PlayerFrame(std::uint32_t teamCode);
    /// Tints the skin by an armour: it colours the parts of the body for which it has a colour. The armour may be null.
    static SkinColors tint(SkinColors skin, const profile::Armor* armor);
    void reset() override;
};

} // namespace frames
