#pragma once

#include "frames/ground_unit_frame.h"

namespace frames {

class OrcFrame : public GroundUnitFrame {
public:
    explicit OrcFrame(std::uint32_t teamCode);
    /// Shows the face of a mood. Common orcs have no moods.
    virtual void setFace([[maybe_unused]] std::uint32_t status = 0) { }
    void reset() override;
};

/// An orc whose mood shows. Moods are bits. If there are several, stone counts first, then `STATUS_MAD_1`.
class OrcAdvanceFrame : public OrcFrame {
public:
    static constexpr std::uint32_t STATUS_CALM = 0;
    static constexpr std::uint32_t STATUS_MAD_1 = 1;
    static constexpr std::uint32_t STATUS_MAD_2 = 2;
    /// The orc has turned to stone.
    static constexpr std::uint32_t STATUS_STONE = 4;

    explicit OrcAdvanceFrame(std::uint32_t teamCode);

    /// Shows a mood. Head and equipment change at once, face and skin at the next `reset`.
    void setFace(std::uint32_t status = STATUS_CALM) override;
    /// Sets the colours. The first ones are remembered: `setFace` brings them back for every mood but stone.
    void setSkinColor(const SkinColors& colors) override;
    void reset() override;

private:
    SkinColors savedColors_;
};

class GhostFrame : public GroundUnitFrame {
public:
    enum class Rank {
        common,
        king
    };
    explicit GhostFrame(std::uint32_t teamCode, Rank rank = Rank::common);
    void reset() override;
};

/// The reaper.
class DeathFrame : public GroundUnitFrame {
public:
    explicit DeathFrame(std::uint32_t teamCode);
    void reset() override;
};

/// Death as a friendly ticket seller. He must not look like the Death who fights the knight.
class TicketSellerFrame : public DeathFrame {
public:
    using DeathFrame::DeathFrame;
    void reset() override;
};

} // namespace frames
