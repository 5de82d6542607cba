#include "frames/effects/cloud_frame.h"

#include "frames/collider.h"
#include "frames/settings.h"
#include "rules/teams.h"

namespace frames {

CloudFrame::CloudFrame(std::uint32_t color, const Placement& start)
    : SingleLayerFrame(largeEffectSetting(), start)
    , color_(color)
{
    base::Rectangle shape = setting().getRect("explosion1");
    shape.height /= 2;
    collider_ = makeCollider(rules::TEAM_ENEMY, shape);
}

void CloudFrame::anim(int step)
{
    static constexpr catalog::Sprite sprites[] = { "effect large.psd/cloudA/cloud1", "effect large.psd/cloudA/cloud2",
        "effect large.psd/cloudA/cloud3", "effect large.psd/cloudA/cloud4", {} };
    setSprite(sprites[step], color_);
}

} // namespace frames
