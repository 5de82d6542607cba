#pragma once

#include "frames/ground_unit_frame.h"

namespace frames {

/// A friendly character with idle hands.
class NPCFrame : public GroundUnitFrame {
public:
    explicit NPCFrame(std::uint32_t teamCode);
    void reset() override;
};

class HealerFrame : public NPCFrame {
public:
    using NPCFrame::NPCFrame;
    void reset() override;
};

class MerchantFrame : public NPCFrame {
public:
    using NPCFrame::NPCFrame;
    void reset() override;
};

/// A character of the castle, with colours of its own.
class MenuNPCFrame : public NPCFrame {
public:
    MenuNPCFrame(std::uint32_t teamCode, std::uint32_t leftHandColor = 0xFFFFFF, std::uint32_t rightHandColor = 0xFFFFFF,
        std::uint32_t legColor = 0xFFFFFF);
    void reset() override;

private:
    std::uint32_t leftHandColor_;
    std::uint32_t rightHandColor_;
    std::uint32_t legColor_;
};

/// Stands at attention, a weapon in the hand.
class MenuNPCSoldierFrame : public MenuNPCFrame {
public:
    using MenuNPCFrame::MenuNPCFrame;
    void reset() override;
};

/// Hides the hands in the coat.
class MenuNPCWitchFrame : public MenuNPCSoldierFrame {
public:
    using MenuNPCSoldierFrame::MenuNPCSoldierFrame;
    void reset() override;
};

} // namespace frames
