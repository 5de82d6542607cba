/*
 * Draws friendly characters as a chain of `reset` overrides. Each one calls its parent's `reset`
 * first and then changes only what differs, so the last writer of a layer wins. Changing a sprite
 * or colour in one class therefore shows in all classes derived from it, unless they set that
 * layer again.
 */
#include "frames/units/npc_frames.h"

namespace frames {

NPCFrame::NPCFrame(std::uint32_t teamCode)
    : GroundUnitFrame(teamCode,
        { .normal = "character.psd/face/friendly",
            .attack = "character.psd/face/angry",
            .damaged = "character.psd/face/damage",
            .lowHp = {},
            .death = "character.psd/face/cry" })
{
}

void NPCFrame::reset()
{
    GroundUnitFrame::reset();
    layer(bodyImage).setSprite("character.psd/body/normal", skin_.body);
    // The head has a fixed colour and doesn't follow `skin_`, unlike the other parts set here.
    layer(headImage).setSprite("character.psd/head/normal", 0xFFE5BD);
    layer(leftHandImage).setSprite("character.psd/left hand/calm", skin_.leftArm);
    layer(rightHandImage).setSprite("character.psd/right hand/calm", skin_.rightArm);
    layer(legImage).setSprite("character.psd/leg/stand", skin_.leg);
}

void HealerFrame::reset()
{
    NPCFrame::reset();
    // Replaces the body colour that `NPCFrame::reset` has just taken from `skin_`.
    layer(bodyImage).setColor(0xA435B8);
}

void MerchantFrame::reset()
{
    NPCFrame::reset();
    layer(bodyImage).setColor(0x7E6B5A);
}

MenuNPCFrame::MenuNPCFrame(std::uint32_t teamCode, std::uint32_t leftHandColor, std::uint32_t rightHandColor, std::uint32_t legColor)
    : NPCFrame(teamCode)
    , leftHandColor_(leftHandColor)
    , rightHandColor_(rightHandColor)
    , legColor_(legColor)
{
}

void MenuNPCFrame::reset()
{
    NPCFrame::reset();
    layer(leftHandImage).setColor(leftHandColor_);
    layer(rightHandImage).setColor(rightHandColor_);
    layer(legImage).setColor(legColor_);
}

void MenuNPCSoldierFrame::reset()
{
    MenuNPCFrame::reset();
    // Swaps the calm face, hands and standing legs for the ordinary ones.
    layer(faceImage).setSprite("character.psd/face/normal");
    layer(leftHandImage).setSprite("character.psd/left hand/normal");
    layer(rightHandImage).setSprite("character.psd/right hand/normal");
    layer(legImage).setSprite("character.psd/leg/normal");
}

void MenuNPCWitchFrame::reset()
{
    MenuNPCSoldierFrame::reset();
    // The hands keep their sprites and are only made fully transparent.
    layer(leftHandImage).setAlpha(0);
    layer(rightHandImage).setAlpha(0);
}

} // namespace frames
