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

/// A character of the castle, with colours of its own on hands and legs.
class MenuNPCFrame : public NPCFrame {
public:
    MenuNPCFrame(std::uint32_t teamCode, std::uint32_t leftHandColor, std::uint32_t rightHandColor, std::uint32_t legColor);
    /// Gives hands and legs one colour.
    explicit MenuNPCFrame(std::uint32_t teamCode, std::uint32_t color = 0xFFFFFF)
        : MenuNPCFrame(teamCode, color, color, color)
    {
    }
    void reset() override;

private:
    std::uint32_t leftHandColor_;
    std::uint32_t rightHandColor_;
    std::uint32_t legColor_;
};

/// A soldier who stands at attention with a weapon in his hand.
class MenuNPCSoldierFrame : public MenuNPCFrame {
public:
    using MenuNPCFrame::MenuNPCFrame;
    void reset() override;
};

/// A witch who hides her hands in her coat.
class MenuNPCWitchFrame : public MenuNPCSoldierFrame {
public:
    using MenuNPCSoldierFrame::MenuNPCSoldierFrame;
    void reset() override;
};

} // namespace frames
