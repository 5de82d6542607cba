#pragma once

namespace keys {
class InterfacePlane;
}
namespace space {
class BasePlane;
class QuadTreePlane;
class StaticGridPlane;
} // namespace space

namespace rules {

/// Where the objects of a level are drawn, from back to front, and where their colliders meet.
struct Planes {
    space::BasePlane* background = nullptr;
    space::BasePlane* terrain = nullptr;
    /// Collectables, characters, chests.
    space::BasePlane* passiveObject = nullptr;
    space::BasePlane* player = nullptr;
    space::BasePlane* groundEnemies = nullptr;
    space::BasePlane* flyingEnemies = nullptr;
    /// Effects and shots.
    space::BasePlane* effects = nullptr;
    /// Liquids.
    space::BasePlane* hazard = nullptr;
    space::BasePlane* foreground = nullptr;
    keys::InterfacePlane* interface = nullptr;
    /// Shown over everything when a level is won.
    space::BasePlane* popup = nullptr;

    /// The terrain, and who stands on it.
    space::StaticGridPlane* ground = nullptr;
    /// Everybody else.
    space::QuadTreePlane* collision = nullptr;
};

} // namespace rules
