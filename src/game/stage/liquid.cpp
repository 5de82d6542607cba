/*
 * Builds a pool from tiles, clips them to its outline and lays one collider over it. The collider
 * slows what is in the pool, and hurts it if the material's damage is above zero. The subclasses
 * differ only in the material they pass. Inside the object, y = 0 is the line below the waves, so
 * the clip and the collider both begin at `-SURFACE`.
 */
#include "stage/liquid.h"

#include "actors/interactions.h"
#include "catalog/frame_resource.h"
#include "display/image.h"
#include "rules/physics.h"
#include "space/quad_tree_plane.h"
#include "space/rectangle_grid.h"
#include "space/terrain_collider.h"
#include "space/unmove_interaction.h"

namespace stage {

using rules::TILE;
using space::BaseInteraction;

namespace {

    constexpr double SURFACE = 7; ///< the height of the waves on top of the liquid
    constexpr double BANK = 3; ///< how far the pictures reach into the ground on either side

} // namespace

Liquid::Liquid(rules::ILevel& level, const base::Rectangle& area, double conflictRatio, const Material& material)
    : BaseAnimatedObject(level, base::Point { area.x, area.y + SURFACE }, actors::LIQUID | material.traits, level.planes().hazard,
        level.planes().collision)
{
    // The tiles reach past the area on both sides, while the collider keeps the area's own width.
    const space::RectangleGrid grid(TILE, TILE, { -BANK, 0, area.width + 2 * BANK, area.height });
    // Row -1 holds the waves. Only its lowest `SURFACE` pixels are seen.
    grid.forEachCellWithinRect({ .y = -TILE }, [&](int row, int column) {
        auto tile = std::make_shared<display::Image>(
            catalog::FrameResource::texture(row < 0 ? material.surface : material.inner), TILE, TILE);
        grid.setPointTo(row, column, *tile);
        addGraphic(std::move(tile));
    });
    graphics().setClip(base::Rectangle { -BANK, -SURFACE, area.width + 2 * BANK, area.height + SURFACE });

    auto& collider = addCollider(std::make_shared<space::TerrainCollider>(
        rules::TEAM_STATIC_OBJECT, space::TerrainCollider::TERRAIN_GROUND, 1, 1, area.width, area.height + SURFACE));
    // For an area at y = 100 the object stands at 107, and this brings the collider's top back to
    // 100.
    collider.setY(-SURFACE);
    collider.addOutwardAction(std::make_shared<space::FluidUnmoveInteraction>(
        rules::INTERACTION_WITH_GROUND, BaseInteraction::OPPONENT, conflictRatio));
    collider.addOutwardAction(rules::INTERACTION_WITH_BOOST);
    if (material.damage > 0)
        collider.addOutwardAction(std::make_shared<actors::DamageInteraction>(BaseInteraction::OPPONENT, material.damage));
}

} // namespace stage
