#pragma once

#include "level/script.h"
#include "level/simple_game_object.h"
#include "rules/physics.h"
#include "rules/teams.h"
#include "space/plane.h"
#include "space/quad_tree_plane.h"
#include "space/static_grid_plane.h"
#include "space/terrain_collider.h"
#include "space/terrain_unmove_interaction.h"
#include "space/unmove_interaction.h"

/// A small level drawn in text, one character for each tile of 64 pixels:
///   #  ground          /  \  ground that rises or falls to the right       |  wall
///   =  one-way platform      ~  liquid that slows movement by 30 %           _  ground of ice
/// Any other character is a place that `at` finds. Like every level, this one makes its first three steps while it loads,
/// so they are over when the test begins.
class TestLevel : public level::Script {
public:
    static constexpr double TILE = rules::TILE;

    explicit TestLevel(std::vector<std::string> rows)
        : Script(640, 360)
        , rows_(std::move(rows))
        , plane(screen().addPlane(std::make_shared<space::BasePlane>()))
        , ground(screen().addPlane(std::make_shared<space::StaticGridPlane>(check_, int(rows_[0].size()), int(rows_.size()), TILE, TILE)))
        , collision(screen().addPlane(std::make_shared<space::QuadTreePlane>(space::QuadTreeNode::createTree(check_), 10 * TILE, 10 * TILE)))
    {
        load();
        makeTerrain();
        while (!loader().isCompleted())
            loader().runSlice();
    }

    /// Runs `count` steps, each in a displayed frame of its own.
    void step(int count = 1)
    {
        for (int i = 0; i < count; ++i) {
            updateFrame();
            screen().updateScreen();
            timer().setTotalElapseFrames(timer().totalElapseFrames() + 1);
        }
    }

    /// Runs steps until the condition holds. Returns false if it still does not hold after `maximum` steps.
    template <class Condition>
    bool stepUntil(Condition isSo, int maximum = 4000)
    {
        for (int i = 0; i < maximum && !isSo(); ++i)
            step();
        return isSo();
    }

    /// The middle of the lower edge of the tile that is drawn with this character.
    base::Point at(char marker) const
    {
        for (std::size_t row = 0; row < rows_.size(); ++row) {
            if (const std::size_t column = rows_[row].find(marker); column != std::string::npos)
                return { (column + 0.5) * TILE, (row + 1.0) * TILE };
        }
        throw std::logic_error("The level has no such place.");
    }

private:
    void makeTerrain()
    {
        using space::TerrainCollider;
        const auto push = std::make_shared<space::TerrainUnmoveInteraction>(
            rules::INTERACTION_WITH_GROUND, space::BaseInteraction::OPPONENT);
        const auto boost = std::make_shared<space::BaseInteraction>(rules::INTERACTION_WITH_BOOST);
        auto& terrain = create<level::SimpleGameObject>(*this, 0, 0, nullptr, &ground);
        auto& liquids = create<level::SimpleGameObject>(*this, 0, 0, nullptr, &collision);
        for (std::size_t row = 0; row < rows_.size(); ++row) {
            for (std::size_t column = 0; column < rows_[row].size(); ++column) {
                const base::Rectangle place { column * TILE, row * TILE, TILE, TILE };
                const auto addTile = [&](std::uint32_t type, double ratio1, double ratio2) {
                    tiles.push_back(std::make_shared<TerrainCollider>(rules::TEAM_STATIC_OBJECT, type, ratio1, ratio2, TILE, TILE));
                    TerrainCollider& tile = terrain.addCollider(tiles.back());
                    tile.setShape(place);
                    tile.addOutwardAction(push);
                    tile.addOutwardAction(boost);
                };
                switch (rows_[row][column]) {
                case '#':
                    addTile(TerrainCollider::TERRAIN_GROUND, 1, 1);
                    break;
                case '_':
                    addTile(TerrainCollider::TERRAIN_GROUND | rules::TERRAIN_ICE, 1, 1);
                    break;
                case '/':
                    addTile(TerrainCollider::TERRAIN_GROUND, 0, 1);
                    break;
                case '\\':
                    addTile(TerrainCollider::TERRAIN_GROUND, 1, 0);
                    break;
                case '|':
                    addTile(TerrainCollider::TERRAIN_WALL, 1, 1);
                    break;
                case '=':
                    addTile(TerrainCollider::TERRAIN_ONE_WAY_PLATFORM, 1, 1);
                    break;
                case '~': {
                    auto& liquid = liquids.addCollider(std::make_shared<space::RectCollider>(rules::TEAM_STATIC_OBJECT, TILE, TILE));
                    liquid.setShape(place);
                    liquid.addOutwardAction(std::make_shared<space::FluidUnmoveInteraction>(
                        rules::INTERACTION_WITH_GROUND, space::BaseInteraction::OPPONENT, 0.3));
                    break;
                }
                }
            }
        }
        terrain.boot();
        liquids.boot();
    }

    std::vector<std::string> rows_;
    std::shared_ptr<space::ICollideCheck> check_ = std::make_shared<space::TerrainCollideCheck>();

public:
    space::BasePlane& plane;
    space::StaticGridPlane& ground;
    space::QuadTreePlane& collision;
    std::vector<std::shared_ptr<space::TerrainCollider>> tiles;
};
