#include "frames/shot/shot_frames.h"

#include "frames/collider.h"
#include "frames/settings.h"

namespace frames {

BaseShotFrame::BaseShotFrame(std::string_view colliderName, std::uint32_t teamCode, const Placement& start, int lifeCycle)
    : SingleLayerFrame(shotSetting(), start)
{
    if (!colliderName.empty())
        collider_ = makeCollider(teamCode, setting(), colliderName, lifeCycle);
}

GroundShotFrame::GroundShotFrame(std::string_view colliderName, std::uint32_t teamCode, const Placement& start)
    : BaseShotFrame(colliderName, teamCode, start)
    , groundCollider_(makeCollider(teamCode, setting(), "support"))
{
}

BombFrame::BombFrame(std::uint32_t teamCode, const Placement& start)
    : GroundShotFrame("normal", teamCode, start)
{
}

void BombFrame::animBomb1() { setSprite("shot.psd/shot/bomb1", 0xFFFFFF); }
void BombFrame::animBomb2() { setSprite("shot.psd/shot/bomb1", 0xFF0000); }

PoisonPortionFrame::PoisonPortionFrame(std::uint32_t teamCode, const Placement& start)
    : GroundShotFrame("", teamCode, start)
{
}

void PoisonPortionFrame::animPoison1() { setSprite("shot.psd/shot/poison-portion1"); }

AcidFrame::AcidFrame(std::uint32_t teamCode, const Placement& start)
    : BaseShotFrame("acid", teamCode, start)
{
}

void AcidFrame::animAcid1() { setSprite("shot.psd/shot/acid"); }

FireBulletFrame::FireBulletFrame(std::uint32_t teamCode, const Placement& start)
    : BaseShotFrame("fire bullet", teamCode, start)
{
}

void FireBulletFrame::animFireBullet() { setSprite("shot.psd/shot/fire-bullet1"); }

FireFrame::FireFrame(std::uint32_t teamCode, const Placement& start)
    : BaseShotFrame("normal", teamCode, start, 1)
{
}

void FireFrame::animFire2()
{
    collider()->switchOn();
    setSprite("shot.psd/shot/fire2");
}

IceFrame::IceFrame(std::uint32_t teamCode, const Placement& start)
    : BaseShotFrame("normal", teamCode, start, 1)
{
}

void IceFrame::animIce0() { setSprite("shot.psd/shot/ice1", 0x00FFFF, 0.4); }

void IceFrame::animIce1()
{
    collider()->switchOn();
    setSprite("shot.psd/shot/ice1", 0xB6FFFF);
}

void IceFrame::animIce2() { setSprite("shot.psd/shot/ice1"); }

PickaxeFrame::PickaxeFrame(std::uint32_t teamCode, const Placement& start)
    : BaseShotFrame("pickaxe", teamCode, start)
{
}

void PickaxeFrame::animPickaxe0()
{
    setSprite("shot.psd/shot/pickaxe1");
    setRotation(4.189);
    collider()->switchOff();
}

void PickaxeFrame::animPickaxe1()
{
    setRotation(0);
    collider()->switchOn();
}

void PickaxeFrame::animPickaxe2() { setRotation(4.189); }
void PickaxeFrame::animPickaxe3() { setRotation(2.095); }
void PickaxeFrame::animPickaxeEnd() { setRotation(0.785); }

ScreamFrame::ScreamFrame(std::uint32_t teamCode, const Placement& start)
    : BaseShotFrame("scream", teamCode, start, 1)
{
}

void ScreamFrame::animScream(int step)
{
    static constexpr catalog::Sprite sprites[] = { "shot.psd/shot/scream1", "shot.psd/shot/scream2",
        "shot.psd/shot/scream3", "shot.psd/shot/scream4", "shot.psd/shot/scream5" };
    if (step == 0)
        collider()->switchOff();
    if (step == 2)
        collider()->switchOn();
    setSprite(sprites[step]);
}

} // namespace frames
