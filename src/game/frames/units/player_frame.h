#pragma once

#include "frames/ground_unit_frame.h"

namespace frames {

/// The knight.
class PlayerFrame : public GroundUnitFrame {
public:
    explicit PlayerFrame(std::uint32_t teamCode);
    /// Returns the skin as an armour tints it. Parts for which the armour has no colour keep theirs. The armour may be null.
    static SkinColors tint(SkinColors skin, const profile::Armor* armor);
    void reset() override;
};

} // namespace frames
