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
    /// The plane of collectables, friendly characters, chests, and platforms that move or break.
    space::BasePlane* passiveObject = nullptr;
    space::BasePlane* player = nullptr;
    space::BasePlane* groundEnemies = nullptr;
    space::BasePlane* flyingEnemies = nullptr;
    /// The plane of effects, shots and thorns.
    space::BasePlane* effects = nullptr;
    /// The plane of liquids.
    space::BasePlane* hazard = nullptr;
    space::BasePlane* foreground = nullptr;
    keys::InterfacePlane* interface = nullptr;
    /// The plane that is shown over everything when a level is won.
    space::BasePlane* popup = nullptr;

    /// The colliders of terrain and walls, and those of objects that stand on them or hit them.
    space::StaticGridPlane* ground = nullptr;
    /// The colliders of everything else. Some, such as that of the knight's body, are in both planes.
    space::QuadTreePlane* collision = nullptr;
};

} // namespace rules
