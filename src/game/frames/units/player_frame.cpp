/*
 * Builds the knight from the shared doll: his faces, a reduced collider and his plain body parts.
 * Armour colours reach him through `tint`, which only computes a skin. They show once that skin is
 * in `skin_` and `reset` paints it.
 */
#include "frames/units/player_frame.h"

#include "profile/armor.h"

namespace frames {

PlayerFrame::PlayerFrame(std::uint32_t teamCode)
    : GroundUnitFrame(teamCode,
        { .normal = "character.psd/face/normal",
            .attack = "character.psd/face/angry",
            .damaged = "character.psd/face/damage",
            .lowHp = "character.psd/face/injuried",
            .death = "character.psd/face/cry" })
{
    // The knight's collider is a bit smaller than his picture, so that he is harder to hit.
    bodyCollider()->offset(2.5);
    bodyCollider()->inflate(-5, -10);
}

// `skin` is a copy, so the caller's colours stay untouched. With "Armor_00002", both arms become
// 0xDFA48B, while body and legs have 0 and keep theirs.
PlayerFrame::SkinColors PlayerFrame::tint(SkinColors skin, const profile::Armor* armor)
{
    // Since 0 stands for no colour, an armour can't paint a part pure black.
    const auto paint = [](std::uint32_t& part, std::uint32_t color) { part = color ? color : part; };
    if (armor) {
        paint(skin.body, armor->bodyColor());
        paint(skin.leftArm, armor->leftArmColor());
        paint(skin.rightArm, armor->rightArmColor());
        paint(skin.leg, armor->legColor());
    }
    return skin;
}

void PlayerFrame::reset()
{
    GroundUnitFrame::reset();
    layer(legImage).setSprite("character.psd/leg/normal", skin_.leg);
    layer(bodyImage).setSprite("character.psd/body/normal", skin_.body);
    // The head stays white, so an armour's body colour never tints it.
    layer(headImage).setSprite("character.psd/head/normal", 0xFFFFFF);
}

} // namespace frames
