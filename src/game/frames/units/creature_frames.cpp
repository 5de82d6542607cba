/*
 * Sets up creatures that are a single picture with a collider, and swaps that picture for each
 * animation step. Biting creatures get a second collider that deals damage. Their first attack
 * pose switches it on and `animFly1` switches it off, while the second poses leave it as it is. A
 * bite therefore lasts until `animFly1` is shown, whatever else is drawn in between.
 */
#include "frames/units/creature_frames.h"

#include "frames/collider.h"
#include "frames/settings.h"

namespace frames {

CreatureFrame::CreatureFrame(const FrameParser& setting, std::uint32_t teamCode, std::string_view colliderName, const Placement& start)
    : SingleLayerFrame(setting, start)
    , collider_(makeCollider(teamCode, setting, colliderName))
{
}

// Both colliders come from the same named area of the setting, but they are separate objects, so
// switching the damage off leaves the body collider alone.
BitingFrame::BitingFrame(const FrameParser& setting, std::uint32_t teamCode, std::string_view colliderName, const Placement& start)
    : CreatureFrame(setting, teamCode, colliderName, start)
    , damageCollider_(makeCollider(teamCode, setting, colliderName))
{
}

BatFrame::BatFrame(std::uint32_t teamCode, const Placement& start, const Pictures& pictures)
    : CreatureFrame(flyingSetting(), teamCode, "bat", start)
    , pictures_(pictures)
{
}

HawkFrame::HawkFrame(std::uint32_t teamCode, const Placement& start)
    : BitingFrame(flyingSetting(), teamCode, "hawk", start)
{
}

void HawkFrame::animFly1()
{
    damageCollider()->switchOff();
    setSprite("flying.psd/hawk/fly1");
}

void HawkFrame::animFly2() { setSprite("flying.psd/hawk/fly2"); }

void HawkFrame::animAttack()
{
    damageCollider()->switchOn();
    setSprite("flying.psd/hawk/attack");
}

BeeFrame::BeeFrame(std::uint32_t teamCode, const Placement& start)
    : BitingFrame(insectSetting(), teamCode, "body", start)
{
}

void BeeFrame::animFly1()
{
    damageCollider()->switchOff();
    setSprite("insect.psd/bee/fly1");
}

void BeeFrame::animFly2() { setSprite("insect.psd/bee/fly2"); }

void BeeFrame::animAttack1()
{
    damageCollider()->switchOn();
    setSprite("insect.psd/bee/ready1");
}

// Relies on `animAttack1` having switched the damage collider on.
void BeeFrame::animAttack2() { setSprite("insect.psd/bee/ready2"); }

ScarabFrame::ScarabFrame(std::uint32_t teamCode, const Placement& start)
    : CreatureFrame(insectSetting(), teamCode, "body", start)
{
}

void ScarabFrame::animIdle() { setSprite("insect.psd/scarab/idle", 0xFFFFFF); }

void ScarabFrame::animFly1()
{
    // Has to come first: it takes back the sideways and upright shifts of the other poses, so that
    // the cycle starts from the normal place.
    reset();
    setSprite("insect.psd/scarab/fly1", 0xFFFFFF);
}

void ScarabFrame::animFly2()
{
    setSprite("insect.psd/scarab/fly2");
    setRelativeCoordination(-0.5, 0);
}

void ScarabFrame::animFly4()
{
    // Reuses the picture of `animFly2` with the opposite shift, 0.5 instead of -0.5, so the two
    // steps differ only in position.
    setSprite("insect.psd/scarab/fly2");
    setRelativeCoordination(0.5, 0);
}

void ScarabFrame::animAttack1()
{
    setSprite("insect.psd/scarab/attack1", 0xFF0000);
    setRelativeCoordination(1, 2);
}

void ScarabFrame::animAttack2()
{
    setSprite("insect.psd/scarab/attack2", 0xFF0000);
    setRelativeCoordination(0, 1);
}

} // namespace frames
