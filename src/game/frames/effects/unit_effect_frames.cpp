#include "frames/effects/unit_effect_frames.h"

#include "frames/settings.h"

namespace frames {

StunFrame::StunFrame(const Placement& start)
    : SingleLayerFrame(smallEffectSetting(), start)
{
}

void StunFrame::animStun(int picture)
{
    static constexpr catalog::Sprite sprites[]
        = { "effect small.psd/stun/stun1", "effect small.psd/stun/stun2", "effect small.psd/stun/stun3" };
    setSprite(sprites[picture - 1]);
    if (picture == 1)
        setVisible(true);
}

DefenceFrame::DefenceFrame(const Placement& start)
    : SingleLayerFrame(largeEffectSetting(), start)
{
}

void DefenceFrame::animDefence1()
{
    setSprite("effect large.psd/defence/growth");
    setVisible(true);
    fade_ = tween::play({ .duration = 0.4, .changes = { { .number = tween::setter([this](double alpha) { setAlpha(alpha); }), .to = 0.5, .from = 1 } } });
}

} // namespace frames
