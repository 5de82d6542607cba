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

/// A character of the castle, with a colour of its own on hands and legs.
class MenuNPCFrame : public NPCFrame {
public:
    explicit MenuNPCFrame(std::uint32_t teamCode, std::uint32_t color = 0xFFFFFF);
    void reset() override;

private:
    std::uint32_t color_;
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
