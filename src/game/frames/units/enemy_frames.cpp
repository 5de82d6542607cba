/*
 * Dresses the hostile ground units by putting sprites and colours on the layers of a shared doll.
 * Each `reset` runs a base class's `reset` first and then lays its own body parts over the result,
 * so that order must stay. Faces are handed to the base class as a set, one for each situation.
 * Only the advanced orc changes that set later, in `setFace`.
 */
#include "frames/units/enemy_frames.h"

namespace frames {

namespace {

    constexpr GroundUnitFrame::Faces calmOrc {
        .normal = "character.psd/face/orc",
        .attack = "character.psd/face/orc_joy",
        .damaged = "character.psd/face/orc_damage",
        .lowHp = {},
        .death = "character.psd/face/orc",
    };

    // For units whose expression stays the same. `lowHp` is left empty, as in `calmOrc`.
    constexpr GroundUnitFrame::Faces sameFace(catalog::Sprite face)
    {
        return { .normal = face, .attack = face, .damaged = face, .lowHp = {}, .death = face };
    }

} // namespace

OrcFrame::OrcFrame(std::uint32_t teamCode)
    : GroundUnitFrame(teamCode, calmOrc)
{
}

void OrcFrame::reset()
{
    GroundUnitFrame::reset();
    layer(legImage).setSprite("character.psd/leg/normal", skin_.leg);
    layer(bodyImage).setSprite("character.psd/body/normal", skin_.body);
    layer(headImage).setSprite("character.psd/head/normal", skin_.body);
}

OrcAdvanceFrame::OrcAdvanceFrame(std::uint32_t teamCode)
    : OrcFrame(teamCode)
{
    // Starts the orc calm. During construction, the virtual `setSkinColor` inside it also resolves
    // to this class.
    OrcAdvanceFrame::setFace();
}

void OrcAdvanceFrame::setFace(std::uint32_t status)
{
    const bool isStone = status & STATUS_STONE;
    // Stone is tested before the moods, so a status of 5 (stone and `STATUS_MAD_1`) shows stone.
    if (isStone) {
        faces_ = sameFace("character.psd/face/orc_stone");
        setSkinColor({ .body = 0x8D8D8D, .leftArm = 0x8D8D8D, .rightArm = 0x8D8D8D, .leg = 0x777777 });
    } else {
        // Starting again from the calm set clears whatever an earlier mood or stone has put there.
        // With a status of 3, `STATUS_MAD_1` wins: the normal and death faces turn angry, while
        // the attack face stays the calm one. `STATUS_MAD_2` alone replaces the attack face too.
        faces_ = calmOrc;
        if (status & STATUS_MAD_1)
            faces_.normal = faces_.death = "character.psd/face/orc_angry";
        else if (status & STATUS_MAD_2)
            faces_.normal = faces_.death = faces_.attack = "character.psd/face/orc_mad";
        setSkinColor(savedColors_);
    }
    layer(headImage).setSprite(isStone ? catalog::Sprite("character.psd/head/orc_stone") : "character.psd/head/normal", skin_.body);

    fullColor_ = isStone ? 0x777777 : 0xFFFFFF;
    // These layers carry equipment rather than skin, so `setSkinColor` doesn't cover them and they
    // are tinted here.
    for (const DollLayer equipment :
        { onBodyImage, accessoryImage, onHeadImage, onRightShoulderImage, weaponImage, shieldImage })
        layer(equipment).setColor(fullColor_);
}

void OrcAdvanceFrame::setSkinColor(const SkinColors& colors)
{
    // A body colour of 0 means that nothing has been saved yet. Once a body colour other than 0 is
    // saved, later calls change the skin only until the next `setFace` without stone.
    if (savedColors_.body == 0)
        savedColors_ = colors;
    OrcFrame::setSkinColor(colors);
}

void OrcAdvanceFrame::reset()
{
    // Passes over `OrcFrame::reset` on purpose, since that would put the normal head over the
    // stone one chosen in `setFace`.
    GroundUnitFrame::reset();
    layer(legImage).setSprite("character.psd/leg/normal", skin_.leg);
    layer(bodyImage).setSprite("character.psd/body/normal", skin_.body);
}

GhostFrame::GhostFrame(std::uint32_t teamCode, Rank rank)
    : GroundUnitFrame(teamCode,
        sameFace(rank == Rank::king ? catalog::Sprite("character.psd/face/ghost-king") : "character.psd/face/ghost"),
        Legs::fixed)
{
}

void GhostFrame::reset()
{
    GroundUnitFrame::reset();
    layer(legImage).setSprite("character.psd/leg/ghost", skin_.leg);
    layer(bodyImage).setSprite("character.psd/body/ghost", skin_.body);
    layer(headImage).setSprite("character.psd/head/ghost", skin_.body);
}

DeathFrame::DeathFrame(std::uint32_t teamCode)
    : GroundUnitFrame(teamCode, sameFace("character.psd/face/normal"), Legs::fixed, 30)
{
}

void DeathFrame::reset()
{
    GroundUnitFrame::reset();
    layer(legImage).setSprite("character.psd/leg/death", skin_.leg);
    layer(bodyImage).setSprite("character.psd/body/death", skin_.body);
    // The skull takes white instead of `skin_.body`, so the skin colour of the body doesn't reach
    // it.
    layer(headImage).setSprite("character.psd/head/normal", 0xFFFFFF);
}

void TicketSellerFrame::reset()
{
    constexpr std::uint32_t ROBE = 0xFFC857;
    DeathFrame::reset();
    layer(onHeadImage).setSprite("character.psd/hair/ticket-seller");
    layer(weaponImage).setSprite("weapon.psd/orc_weapon/tickets");
    layer(legImage).setSprite("character.psd/leg/ghost");
    // Must follow `DeathFrame::reset`, which paints body and legs in the skin colours.
    for (const DollLayer part : { bodyImage, leftHandImage, rightHandImage, legImage })
        layer(part).setColor(ROBE);
}

} // namespace frames
