/*
 * Supplies a simple moving body for tests of the ground, walls and liquids of a level. Each update
 * moves it by a fixed step, and the contacts reported to it then correct its position or slow it
 * down. The flag for liquid links the two: a contact sets it and the next update uses it up.
 */
#pragma once

#include "support/test_level.h"

/// An object, 40 pixels wide and 60 high, that walks, jumps and falls through a test level.
class TestWalker : public level::SimpleGameObject {
public:
    TestWalker(TestLevel& level, base::Point place, double speed = 0, std::uint32_t team = rules::TEAM_PLAYER)
        : SimpleGameObject(level, place.x, place.y, &level.plane, &level.collision)
        , speed(speed)
        , body(addCollider(std::make_shared<space::RectCollider>(team, 40, 60)))
    {
        // The place of the object is the middle of its bottom edge: the box reaches 20 pixels to
        // either side and 60 up, as y grows downwards.
        body.setShape({ -20, -60, 40, 60 });
        body.addInwardAction(rules::INTERACTION_WITH_GROUND);
        level.ground.addCollider(body);
    }

    bool update() override
    {
        // The flag is cleared while it is read, so the slowing lasts just as long as contacts with
        // the liquid renew it. Without a new one the scale returns to 1.
        coordination().setScaleMovement(std::exchange(isInLiquid_, false) ? coordination().scaleMovement() : 1);
        coordination().moveBy(speed, jumpSteps > 0 ? -20 : 10);
        jumpSteps = std::max(0, jumpSteps - 1);
        return SimpleGameObject::update();
    }

    void reactToInteraction(const space::Contact& contact) override
    {
        if (const auto* ground = contact.as<space::TerrainUnmoveInteraction>())
            ground->perform(coordination(), contact.overlap, *contact.collider.asTerrain(), 0.7);
        else if (const auto* liquid = contact.as<space::FluidUnmoveInteraction>())
            isInLiquid_ = liquid->perform(coordination(), contact.overlap, contact.collider);
        else if (const auto* push = contact.as<space::UnmoveInteraction>())
            push->perform(coordination(), contact.overlap, contact.collider);
    }

    double speed; ///< pixels per step
    int jumpSteps = 0; ///< steps in which it rises by 20 pixels instead of falling by 10
    space::RectCollider& body;

private:
    bool isInLiquid_ = false;
};
