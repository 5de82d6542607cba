#include "frames/hazard/platform_frame.h"

#include "frames/settings.h"

namespace frames {

using space::TerrainCollider;

PlatformFrame::PlatformFrame(std::uint32_t teamCode)
    : SingleLayerFrame(hazardSetting())
    , collider_(std::make_shared<TerrainCollider>(teamCode, TerrainCollider::TERRAIN_ONE_WAY_PLATFORM, 1, 1, 1, 1))
{
    collider_->setShape(setting().getRect("platform"));
    setSprite("hazard.psd/platform/dropping");
}

} // namespace frames
