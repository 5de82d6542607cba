/*
 * Checks how damage, shields, stuns, death and loot work together. The tests place a knight, and
 * often an orc, in a tiny arena, hand over a blow through `reactToInteraction` or set the hit
 * points directly, and then step the arena until the outcome shows. The knight starts with 5 hit
 * points, and holding `DOWN` raises his shield. What was dropped or triggered is read from the
 * counters in `arena.made`, which add up over the life of an arena.
 */
#include "actors/base_animal_unit.h"
#include "actors/orc.h"
#include "actors/spreads.h"
#include "space/collision_rect.h"
#include "support/test_arena.h"

#include <gtest/gtest.h>

namespace {

using namespace actors;

/// An object whose traits decide how it hurts.
class Source : public BaseAnimatedObject {
public:
    Source(rules::ILevel& level, Trait traits)
        : BaseAnimatedObject(level, { 400, 100 }, traits, nullptr)
    {
    }
    bool hurtsPlayer(bool isStickOnGround) const override { return isStickOnGround; }
};

// The blow takes 1 of 5 hit points, so 4 left means that it got through and 5 that it was stopped.
// An immunity helps against its own kind alone, and a blow without traits is stopped by the shield
// but by no immunity.
TEST(Damage, ImmunitiesAndShieldsHelpAgainstTheirKind)
{
    struct Case {
        Trait source;
        std::uint32_t immunity;
        bool isShielded;
        double hpLeft;
    };
    const Case cases[] = {
        { EXPLOSION, 0, false, 4 },
        { EXPLOSION, 0, true, 4 }, // no shield stops it
        { EXPLOSION, profile::IMMUNE_EXPLODE, false, 5 },
        { FIRE, profile::IMMUNE_FIRE, false, 5 },
        { POISON, profile::IMMUNE_POISON, false, 5 },
        { POISON, profile::IMMUNE_FIRE, false, 4 },
        { SPIKE, 0, false, 4 },
        { SPIKE, profile::IMMUNE_IGNORE_SPIKE, false, 5 },
        { UNPROTECTABLE, ~0u, true, 4 },
        { Trait {}, 0, true, 5 },
        { Trait {}, ~0u, false, 4 },
    };
    for (const Case& one : cases) {
        TestArena arena({ ".....", ".K...", "#####" });
        Player& knight = *arena.player;
        // `~0u` in a case switches on all abilities and immunities at once.
        knight.setAbilitiesAndImmunities(one.immunity);
        if (one.isShielded)
            arena.hold(TestArena::DOWN);
        arena.step(3);
        Source& source = arena.add<Source>(one.source);
        space::RectCollider collider(0, 10, 10);
        DamageInteraction damage(space::BaseInteraction::OPPONENT, 1);
        knight.reactToInteraction({ source, collider, damage, {} });
        EXPECT_EQ(knight.hp().value(), one.hpLeft) << one.source << " against " << one.immunity << ", shield: " << one.isShielded;
    }
}

// Tries both ways to do damage, the full reaction to a touch and the direct call, since each could
// hurt him or push him by itself.
TEST(Damage, NothingHurtsTheKnightOnceTheLevelIsWon)
{
    TestArena arena({ "......", "..K...", "######" });
    Player& knight = *arena.player;
    const double x = knight.x();
    arena.winGame();
    Orc& orc = arena.add<Orc>({ x + 20, 128 }, "defender_1");
    BodyDamageInteraction touch(space::BaseInteraction::OPPONENT, 0.5);
    knight.reactToInteraction({ orc, *orc.image().bodyCollider(), touch, {} });
    knight.performDamage({ orc, touch }); // as a shield does that strikes back
    arena.step(20);
    EXPECT_EQ(knight.hp().value(), 5);
    EXPECT_EQ(knight.x(), x) << "he isn't pushed either";
}

TEST(Damage, AReflectingShieldThrowsHalfOfItBack)
{
    for (const auto& [damage, back] : { std::pair { 1.0, 0.5 }, std::pair { 2.5, 1.0 }, std::pair { 3.0, 1.5 } }) {
        TestArena arena({ "......", ".K....", "######" });
        arena.player->setAbilitiesAndImmunities(profile::ABILITY_REFLECT);
        Orc& orc = arena.add<Orc>({ 300, 128 }, "knight");
        arena.hold(TestArena::DOWN);
        arena.step(3);
        DamageInteraction blow(space::BaseInteraction::OPPONENT, damage);
        arena.player->reactToInteraction({ orc, *orc.image().flashCollider(), blow, {} });
        EXPECT_EQ(orc.hp().value(), 6 - back);
        EXPECT_EQ(arena.player->hp().value(), 5);
    }
}

// Arrows that hit the raised shield must not leave loot as defeated enemies do.
TEST(Damage, AReflectingShieldOnlyStopsShots)
{
    TestArena arena({ "......", ".K....", "######" });
    arena.player->setAbilitiesAndImmunities(profile::ABILITY_REFLECT);
    arena.hold(TestArena::DOWN);
    arena.step(3);
    DamageInteraction hit(space::BaseInteraction::OPPONENT, 1);
    // Loot varies by chance, so a single arrow without any would prove little.
    for (int i = 0; i < 50; ++i) {
        BaseObject& arrow = arena.createArrow({ 300, 100 });
        arena.player->reactToInteraction({ arrow, *arena.player->image().bodyCollider(), hit, {} });
    }
    EXPECT_EQ(arena.made["combo"] + arena.made["coin"] + arena.made["fire bullet"], 0);
}

// The orc stands to the right, so the knight is pushed to the left and `start` minus his new place
// is positive: about 30, or 0 with the immunity.
TEST(Damage, ABodyKnocksBackOnlyWhomABlowWould)
{
    for (const auto& [immunity, distance] : { std::pair { 0u, 30.0 }, { std::uint32_t(profile::IMMUNE_KNOCKBACK), 0.0 } }) {
        TestArena arena({ "......", "..K...", "######" });
        Orc& orc = arena.add<Orc>({ arena.player->x() + 20, 128 }, "defender_1");
        arena.player->setAbilitiesAndImmunities(immunity);
        arena.step(2);
        const double start = arena.player->x();
        BodyDamageInteraction touch(space::BaseInteraction::OPPONENT, 0.5);
        // Makes up for anything the two steps beside the orc may have cost him.
        arena.player->hp().setValue(5);
        arena.player->reactToInteraction({ orc, *orc.image().bodyCollider(), touch, {} });
        // The orc has to go, or its body could touch him again during the next steps and add to
        // the distance.
        orc.dispose();
        arena.step(20);
        EXPECT_NEAR(start - arena.player->x(), distance, 5);
    }
}

// The mark outlasts five steps while the orc is there, so its end after `dispose` is due to the
// owner and not to its age.
TEST(Damage, AShieldMarkGoesWithItsOwner)
{
    TestArena arena({ "......", ".K....", "######" });
    Orc& orc = arena.add<Orc>({ 300, 128 }, "defender_1");
    arena.step(3);
    auto& mark = arena.createDefenceObject(orc.coordination());
    EXPECT_EQ(mark.coordination().x(), orc.x());
    arena.step(5);
    EXPECT_FALSE(mark.isDisposed());
    orc.dispose();
    arena.step(2);
    EXPECT_TRUE(mark.isDisposed());
}

// The knight dies in the air while transformed. He must still change back, show no shield and fall
// to the ground, at 5 rows of 64, without regaining health from the change; `reset` alone restores
// it.
TEST(Damage, TheDeadFallAndGetNothingBack)
{
    TestArena arena({ ".....", ".....", ".....", ".....", ".K...", "#####" });
    EXPECT_TRUE(arena.player->transformToSet());
    arena.player->coordination().moveTo(arena.player->x(), 100);
    arena.player->hp().setValue(0);
    arena.step(3);
    EXPECT_TRUE(arena.player->unTransform());
    EXPECT_FALSE(arena.player->image().layer(frames::shieldImage).isVisible());
    arena.step(60);
    EXPECT_EQ(arena.player->hp().value(), 0);
    EXPECT_NEAR(arena.player->y(), 5 * 64, 8);
    arena.player->reset();
    EXPECT_EQ(arena.player->hp().value(), 5);
}

// Death frees the knight from the ice, and healing doesn't bring him back. More ice on the dead
// knight must not keep him from respawning at his starting place with full health.
TEST(Damage, IceLetsTheDeadGo)
{
    TestArena arena({ "....................", ".K..................", "####################" });
    const double start = arena.player->x();
    // Far from the start, so that the last check can tell a respawn from staying where he died.
    arena.player->coordination().moveTo(800, 128);
    arena.step(5);
    arena.add<Ice>(arena.player->position()).lay(rules::TEAM_ENEMY, nullptr);
    arena.step(10);
    // Stops here if the ice doesn't hold him, as the rest would then prove nothing.
    ASSERT_TRUE(arena.player->coordination().snapTo());
    arena.player->hp().setValue(0);
    arena.step(3);
    arena.player->healNow();
    EXPECT_EQ(arena.player->hp().value(), 0);
    arena.add<Ice>(arena.player->position()).lay(rules::TEAM_ENEMY, nullptr);
    arena.step(130);
    arena.player->respawnNow();
    arena.step(210);
    EXPECT_EQ(arena.player->hp().value(), 5);
    EXPECT_NEAR(arena.player->x(), start, 1);
}

// A stun during the dying must neither hold up the defeat nor let it be reported twice.
TEST(Damage, NothingHoldsUpADyingKnight)
{
    TestArena arena({ ".....", ".K...", "#####" });
    arena.player->hp().setValue(0);
    arena.step(5);
    EXPECT_TRUE(arena.player->isDying());
    arena.player->stunNow();
    arena.step(200);
    EXPECT_EQ(arena.made["fail"], 1);
}

// Kills the same orc three times. It leaves 1 to 4 things at first, at most 1 the second time and
// nothing the third.
TEST(Damage, AnEnemyLeavesLessEachTimeItComesBack)
{
    TestArena arena({ "...........", ".K.........", "###########" });
    Orc& orc = arena.add<Orc>({ 500, 128 }, "soldier");
    int drops = 0;
    for (const int most : { 4, 1, 0 }) {
        // The counters keep growing, so the drops of one death are the difference.
        const int before = arena.made["coin"] + arena.made["fire bullet"];
        orc.hp().setValue(0);
        arena.step(60);
        drops = arena.made["coin"] + arena.made["fire bullet"] - before;
        EXPECT_LE(drops, most);
        EXPECT_GE(drops, most == 4 ? 1 : 0);
        // A dead orc may have left the registry by now and has to be entered again before it is
        // revived.
        if (!orc.registry())
            arena.registerGameObject(orc);
        orc.reset();
        arena.step(5);
    }
}

// Uses a bare animal with nothing but a collider, so what is checked comes from the base class.
// The stun ends within 2.1 seconds, and the animal is gone within 1.1 seconds of its death,
// leaving at least one coin or fire bullet.
TEST(Damage, AnAnimalIsStunnedAndLeavesCoinsLikeAnyEnemy)
{
    struct Boar : BaseAnimalUnit {
        Boar(rules::ILevel& level, base::Point place)
            : BaseAnimalUnit(level, place, nullptr, level.planes().collision)
        {
            addCollider(std::make_shared<space::RectCollider>(rules::TEAM_ENEMY, 40, 30));
        }
    };
    TestArena arena({ "......", ".K....", "######" });
    auto& boar = arena.add<Boar>({ 250, 100 });
    boar.stunNow();
    EXPECT_TRUE(boar.isStunning());
    arena.seconds(2.1);
    EXPECT_FALSE(boar.isStunning());
    boar.hp().setValue(0);
    arena.seconds(1.1);
    EXPECT_TRUE(boar.isDisposed());
    EXPECT_GE(arena.made["coin"] + arena.made["fire bullet"], 1);
}

} // namespace
