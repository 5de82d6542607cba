#include "stage/moving_platform.h"

#include "ai/terrain_path.h"
#include "catalog/frame_resource.h"
#include "cycle/step.h"
#include "display/image.h"
#include "rules/physics.h"
#include "rules/teams.h"
#include "space/quad_tree_plane.h"
#include "space/terrain_unmove_interaction.h"

#include <algorithm>

namespace stage {

using rules::TILE;
using space::BaseInteraction;
using space::TerrainCollider;

namespace {

    constexpr double THICKNESS = 0.35 * TILE;

} // namespace

PlatformMoving::PlatformMoving(
    rules::ILevel& level, const base::Rectangle& area, int horizontalAmt, double tileSpeedX, double tileSpeedY, std::shared_ptr<const display::Texture> carrier,
    std::shared_ptr<const display::Texture> hull)
    : BaseAnimatedObject(level, base::Point { area.x, area.y }, actors::PLATFORM_MOVING, level.planes().passiveObject, level.planes().collision)
    , start_ { area.x, area.y }
    , startSpeed_ { cycle::STEP_DURATION * tileSpeedX * TILE, cycle::STEP_DURATION * tileSpeedY * TILE }
{
    int tiles = static_cast<int>(area.width / TILE);
    if (tileSpeedX != 0) {
        tiles = std::min(horizontalAmt, tiles);
        maximumOffset_ = area.width - tiles * TILE;
    } else if (tileSpeedY != 0) {
        maximumOffset_ = area.height - TILE;
    }
    if (tiles < 1)
        throw std::invalid_argument("A moving platform is at least one tile wide.");
    if (maximumOffset_ < 0)
        throw std::invalid_argument("A lift needs an area at least one tile high.");

    // `share` is the part of the picture that lies above the upper edge of the platform.
    const auto show = [&](std::shared_ptr<const display::Texture> picture, double share) {
        if (!picture)
            return;
        auto image = std::make_shared<display::Image>(std::move(picture));
        image->setPosition((tiles * TILE - image->canvasWidth()) / 2, -image->canvasHeight() * share);
        addGraphic(std::move(image));
    };
    show(std::move(carrier), 1);
    show(std::move(hull), 0);
    const auto push = std::make_shared<space::TerrainUnmoveInteraction>(rules::INTERACTION_WITH_GROUND, BaseInteraction::OPPONENT);
    const auto boost = std::make_shared<BaseInteraction>(rules::INTERACTION_WITH_BOOST);
    const auto colliders = TerrainCollider::createHorizontalTerrain(
        rules::TEAM_STATIC_OBJECT, TerrainCollider::TERRAIN_GROUND, 0, 0, TILE, THICKNESS, std::vector<double>(tiles + 1, 1.0));
    const catalog::Sprite picture = tileSpeedX != 0 ? catalog::Sprite("hazard.psd/platform/moving") : "hazard.psd/platform/lift";
    for (int i = 0; i < tiles; ++i) {
        auto image = std::make_shared<display::Image>(catalog::FrameResource::texture(picture), TILE, TILE);
        image->setX(i * TILE);
        addGraphic(std::move(image));

        addCollider(colliders[i]).addOutwardAction(push).addOutwardAction(boost);
    }
    level.path().buildConnections(tiles, 1, TILE, TILE, colliders);
}

void PlatformMoving::reset(Reset type)
{
    BaseAnimatedObject::reset(type);
    speed_ = startSpeed_;
    const bool startsLeft = speed_.x < 0;
    const bool startsUp = !startsLeft && speed_.y < 0;
    offset_ = startsLeft || startsUp ? maximumOffset_ : 0;
    coordination().moveTo(start_.x + (startsLeft ? offset_ : 0), start_.y + (startsUp ? offset_ : 0));
}

bool PlatformMoving::update()
{
    if (!BaseAnimatedObject::update())
        return false;
    offset_ += speed_.x + speed_.y;
    const double end = std::clamp(offset_, 0.0, maximumOffset_);
    const double beyond = offset_ - end;
    const double x = speed_.x != 0 ? speed_.x - beyond : 0;
    const double y = speed_.y != 0 ? speed_.y - beyond : 0;
    coordination().moveBy(x, y);
    if (offset_ >= maximumOffset_ || offset_ <= 0)
        speed_ = { -speed_.x, -speed_.y };
    offset_ = end;
    return true;
}

} // namespace stage
