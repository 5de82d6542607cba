#include "frames/effects/explosion_frames.h"

#include "catalog/sounds.h"
#include "frames/collider.h"
#include "frames/settings.h"

namespace frames {

LargeExplosionFrame::LargeExplosionFrame(rules::ILevel& level, std::uint32_t teamCode, const Placement& start)
    : SingleLayerFrame(explosionSetting(), start)
    , level_(level)
    , collider_(makeCollider(teamCode, explosionSetting(), "explosion1", 1))
{
}

void LargeExplosionFrame::animExplode(int step)
{
    static constexpr catalog::Sprite sprites[] = { "effect large.psd/explosion/explode1",
        "effect large.psd/explosion/explode2", "effect large.psd/explosion/explode3", "effect large.psd/explosion/explode4",
        "effect large.psd/explosion/explode5", "effect large.psd/explosion/explode6", "effect large.psd/explosion/explode7" };
    if (step == static_cast<int>(std::size(sprites)))
        return;
    if (step == 2) {
        catalog::playSound(catalog::SFX_Explosion);
        level_.view().shakeScreen(shake_, 2, 0, 3);
    }
    if (step == 4)
        collider_->switchOn();
    setSprite(sprites[step]);
}

SmallExplosionFrame::SmallExplosionFrame(std::uint32_t teamCode, const Placement& start)
    : SingleLayerFrame(explosionSetting(), start)
    , collider_(makeCollider(teamCode, explosionSetting(), "explosion2", 1))
{
}

void SmallExplosionFrame::animExplode(int step)
{
    static constexpr catalog::Sprite sprites[] = { "effect large.psd/explosion/explode1_5",
        "effect large.psd/explosion/explode1", "effect large.psd/explosion/explode2", "effect large.psd/explosion/explode2_5" };
    if (step == 1)
        collider_->switchOn();
    setSprite(sprites[step]);
}

} // namespace frames
