#pragma once

#include "frames/ground_unit_frame.h"

namespace frames {

/// The knight.
class PlayerFrame : public GroundUnitFrame {
public:
    explicit PlayerFrame(std::uint32_t teamCode);
    void reset() override;
};

} // namespace frames
