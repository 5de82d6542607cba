#include "frames/hazard/platform_frame.h"

#include "frames/settings.h"

namespace frames {

using space::TerrainCollider;

PlatformFrame::PlatformFrame(std::uint32_t teamCode, IsBroken isBroken)
    : SingleLayerFrame(hazardSetting())
    , isBroken_(isBroken == IsBroken::yes)
    , collider_(std::make_shared<TerrainCollider>(teamCode, TerrainCollider::TERRAIN_ONE_WAY_PLATFORM, 1, 1, 1, 1))
{
    setting().setColliderRect("platform", *collider_);
    setSprite(isBroken_ ? catalog::Sprite("hazard.psd/platform/dropping") : catalog::Sprite("hazard.psd/platform/moving"));
}

} // namespace frames
