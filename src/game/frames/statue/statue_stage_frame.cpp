#include "frames/statue/statue_stage_frame.h"

#include "catalog/sounds.h"
#include "frames/collider.h"
#include "frames/settings.h"
#include "rules/teams.h"

namespace frames {

using space::TerrainCollider;

StatueStageFrame::StatueStageFrame()
    : MultiLayerFrame(statueSetting())
    , main_(addLayer("main", std::make_shared<SingleLayerFrame>(setting())))
    , breaking_(addLayer("breaking", std::make_shared<SingleLayerFrame>(setting())))
    , groundCollider_(std::make_shared<TerrainCollider>(rules::TEAM_ENEMY, TerrainCollider::TERRAIN_GROUND, 1, 1, 1, 1))
{
    main_.setSprite("statue.psd/statue/normal");
    setting().setColliderRect("ground", *groundCollider_);
    const char* const areas[] = { "head", "body", "stage" };
    for (int i = 0; i < 3; ++i)
        colliders_[i] = makeCollider(rules::TEAM_ENEMY, setting(), areas[i]);
}

void StatueStageFrame::stopColliders()
{
    for (const auto& collider : colliders_)
        collider->switchOff();
}

double StatueStageFrame::aniBreak(StatuePart part)
{
    static constexpr double STEP = 0.1;
    const StatuePartLook& look = lookOf(part);
    tween::Timeline& timeline = timelines_[static_cast<int>(part)];

    breaking_.setSprite(look.lights[0]);
    timeline.call(STEP, [this, &look] {
        breaking_.setSprite(look.lights[1]);
        main_.setSprite(look.base);
    });
    timeline.call(2 * STEP, [this, &look] { breaking_.setSprite(look.lights[2]); });
    timeline.call(3 * STEP, [this] { breaking_.setSprite({}); });
    catalog::playSound(catalog::SFX_Defence);
    return STEP;
}

} // namespace frames
