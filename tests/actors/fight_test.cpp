/*
 * Plays out short fights in a simulated level and checks how they stand after a counted number of
 * steps. Each test gets its own TestArena, places opponents around the knight, and drives him with
 * keys, by moving him directly or by handing him a blow. The results are read from health,
 * positions and state names, or from `made`, the arena's counters of named effects such as "fire".
 * A step lasts 0.02 s, so 50 of them make a second, and y grows downwards, so a smaller y is a
 * higher place. Nothing moves between two steps unless the test itself calls a unit.
 */
#include "actors/base_npc_unit.h"
#include "actors/death.h"
#include "actors/ghost.h"
#include "actors/orc_advanced.h"
#include "actors/projectiles.h"
#include "catalog/sounds.h"
#include "frames/units/enemy_frames.h"
#include "frames/units/npc_frames.h"
#include "machine/sound_manager.h"
#include "space/collision_rect.h"
#include "support/test_arena.h"

#include <gtest/gtest.h>

namespace {

using actors::Orc;

// Five empty rows, a sixth with the marker in column 10, and a row of solid ground, each 40 tiles
// wide. The level therefore ends at x = 40 * 64 = 2560, which matters to tests that work near its
// right edge.
std::vector<std::string> field(char marker = 'K')
{
    std::vector<std::string> rows(6, std::string(40, '.'));
    rows.back()[10] = marker;
    rows.emplace_back(40, '#');
    return rows;
}

// Top edge of the ground in field(): six rows of 64 pixels lie above it, so whoever stands there
// has y = 384.
constexpr double GROUND = 6 * 64;

/// The number of steps until the value changes; -1 if it does not change within `maximum` steps.
template <class Value>
int waitForChange(TestArena& arena, Value value, int maximum)
{
    // Read before the first step, so that a change in that very step is reported as 1. The value
    // is a callable because it has to be read anew after each step.
    const auto before = value();
    for (int steps = 1; steps <= maximum; ++steps) {
        arena.step();
        if (value() != before)
            return steps;
    }
    return -1;
}

TEST(Fight, TheKnightStrikesAsFarAsHisStickReaches)
{
    // The two distances enclose the reach of the stick, which must lie between 95 and 105 pixels.
    // A miss shows as -1 from waitForChange, with the 2 hit points untouched.
    for (const auto& [distance, isHit] : { std::pair { 95, true }, std::pair { 105, false } }) {
        TestArena arena(field());
        Orc& orc = arena.add<Orc>({ arena.player->x() + distance, GROUND }, "entry_knight");
        arena.step(20);
        const auto hp = [&] { return orc.hp().value(); };
        arena.hold(TestArena::ATTACK);
        EXPECT_EQ(waitForChange(arena, hp, 20), isHit ? 9 : -1) << distance; // 0.16 s (8 steps) after the first step
        EXPECT_EQ(hp(), isHit ? 1 : 2);
        EXPECT_EQ(arena.made["combo"], isHit);
    }
}

TEST(Fight, FlamesRunAheadOfABurningWeaponAsFarAsTheGround)
{
    // The level is 2560 pixels wide. From tile 20 there is room for all five flames; at tile 38
    // the knight stands at 2448, 112 pixels from the edge, and gets two; at tile 39 only 48 pixels
    // are left and no flame appears.
    for (const auto& [tile, flames] : { std::pair { 20, 5 }, std::pair { 38, 2 }, std::pair { 39, 0 } }) {
        TestArena arena(field());
        arena.player->setAbilitiesAndImmunities(profile::ABILITY_FIRE);
        arena.player->coordination().moveTo(64 * tile + 16, GROUND);
        arena.step(5);
        arena.press(TestArena::ATTACK, 40);
        EXPECT_EQ(arena.made["fire"], flames) << tile;
    }
}

TEST(Fight, WhoeverSetsHisGroundOnFireHasASecondToLeave)
{
    TestArena arena(field());
    // The fire is requested at once but appears between 0.9 s and 1.1 s later, so the two checks
    // lie on either side of the full second.
    arena.player->generateFire();
    arena.seconds(0.9);
    EXPECT_EQ(arena.made["fire"], 0);
    arena.seconds(0.2);
    EXPECT_EQ(arena.made["fire"], 1);
    // 200 pixels up, he is still falling after three steps when he asks for fire again. The
    // counter must then stay at 1, even after the delay that was long enough before.
    arena.player->coordination().moveTo(arena.player->x(), GROUND - 200);
    arena.step(3);
    arena.player->generateFire(); // in the air there is nothing to burn
    arena.seconds(1.1);
    EXPECT_EQ(arena.made["fire"], 1);
}

TEST(Fight, BlowsFollowEachOther)
{
    TestArena arena(field());
    const auto blows = [&] { return arena.made["shake"]; };
    for (int i = 0; i < 29; ++i)
        arena.press(TestArena::ATTACK);
    // Three blows have two pauses between them: 2 * 0.28 s = 0.56 s, or 28 steps. A change to the
    // pause between blows or to the number of presses shifts this count.
    EXPECT_EQ(blows(), 3); // every 0.28 s
}

TEST(Fight, AnOrcComesWarnsAndStrikes)
{
    TestArena arena(field());
    Orc& orc = arena.add<Orc>({ arena.player->x() + 180, GROUND }, "soldier");
    const auto hp = [&] { return arena.player->hp().value(); };
    const int steps = waitForChange(arena, hp, 1000);
    EXPECT_GT(steps, 62 + 60); // 62 steps (1.25 s) to wind up, the rest for the way to the knight
    EXPECT_EQ(hp(), 3);
    // The orc came from the right, so it has to be mirrored to face the knight on its left.
    EXPECT_TRUE(orc.isMirrorX());
    EXPECT_EQ(waitForChange(arena, hp, 45), -1); // the knight is safe for 0.9 s

    // In the end the knight dies.
    ASSERT_TRUE(arena.stepUntil([&] { return arena.player->isDying(); }));
    arena.step(130);
    EXPECT_EQ(arena.made["fail"], 1);
    // The orc must go before the knight returns; otherwise it could strike him during the 201
    // steps and spoil the check for full health.
    orc.dispose();
    arena.player->respawnNow();
    arena.step(201);
    EXPECT_EQ(hp(), 5);
    EXPECT_TRUE(arena.player->isActivated());
}

TEST(Fight, GuardsStayAtTheirPosts)
{
    // The knight stands on a ledge two tiles above the ground at the far left, about 28 tiles from
    // the guard, so that the guard patrols instead of coming for him.
    std::vector<std::string> rows(4, std::string(60, '.'));
    rows[1].replace(2, 3, "K..");
    rows[2].replace(0, 5, "#####");
    rows.emplace_back(60, '#');
    TestArena arena(rows);
    const double post = 30.5 * 64;
    Orc& guard = arena.add<Orc>({ post, 4 * 64 }, "soldier");
    double left = post, right = post;
    // 6000 steps are two minutes, long enough for the guard to reach both ends of his beat. With
    // the post at x = 1952 and five tiles of 320 pixels to each side, the extremes should be near
    // 1632 and 2272, give or take one tile.
    for (int i = 0; i < 6000; ++i) {
        arena.step();
        left = std::min(left, guard.x());
        right = std::max(right, guard.x());
    }
    EXPECT_NEAR(left, post - 5 * 64, 64);
    EXPECT_NEAR(right, post + 5 * 64, 64);
}

TEST(Fight, WhoeverLosesTheGroundFalls)
{
    // Two ledges share the height of row 2: the orc's covers columns 0 to 9 and ends at x = 640,
    // the knight's begins at column 26. Between them is a drop to the ground at y = 12 * 64 = 768.
    std::vector<std::string> rows(12, std::string(30, '.'));
    rows[1].replace(27, 1, "K");
    rows[2].replace(0, 10, "##########");
    rows[2].replace(26, 4, "####");
    rows.emplace_back(30, '#');
    TestArena arena(rows);
    Orc& orc = arena.add<Orc>({ 300, 2 * 64 }, "soldier");
    // Waiting for the patrol makes sure that the orc stands and walks before it loses its footing,
    // so that the fall can't be left over from its arrival.
    ASSERT_TRUE(arena.stepUntil([&] { return orc.stateName() == "aiPatrol"; }));
    // x = 800 is 160 pixels past the end of the ledge. After 40 steps the orc must be more than
    // three tiles lower but not yet have landed, and it must not have drifted more than 15 pixels
    // sideways.
    orc.coordination().moveTo(800, 2 * 64);
    arena.step(40);
    EXPECT_GT(orc.y(), 5 * 64);
    EXPECT_EQ(orc.stateName(), "fall");
    EXPECT_NEAR(orc.x(), 800, 15);
}

TEST(Fight, WhoeverFlashesBehindTheKnightIsOutOfReach)
{
    TestArena arena(field());
    Orc& ninja = arena.add<Orc>({ arena.player->x() + 200, GROUND }, "ninja");
    ASSERT_TRUE(arena.stepUntil([&] { return ninja.stateName() == "aiFlashBehind"; }));
    arena.step(19); // the ninja has faded out
    ASSERT_EQ(ninja.image().alpha(), 0);
    // A touch as from a body that lands on the ninja, worth 0.5. It is handed over directly, so
    // the check does not depend on where the knight happens to be.
    const actors::BodyDamageInteraction touch(space::BaseInteraction::OPPONENT, 0.5);
    ninja.beingStepOver({ *arena.player, touch });
    EXPECT_EQ(ninja.hp().value(), 3.5);

    // Blows that the knight took while waiting for the flash must not count, so his health is set
    // back before both are put in the same place.
    arena.player->hp().setValue(5);
    ninja.coordination().moveTo(arena.player->x(), GROUND);
    arena.step(3);
    EXPECT_EQ(arena.player->hp().value(), 5);
}

TEST(Fight, WhoeverIsThrownOutOfHisArenaComesBack)
{
    TestArena arena(field());
    const double post = 1500;
    Orc& orc = arena.add<Orc>({ post, GROUND }, "soldier");
    // The arena reaches 200 pixels to either side of the post, from x = 1300 to 1700. The loop
    // puts the orc at 1290 and then at 1710, ten pixels outside, and expects it back at its post
    // rather than at the nearest edge.
    orc.keepWithin({ post - 200, 0, 400, GROUND });
    for (const double outside : { -210, 210 }) {
        arena.step(50);
        orc.coordination().moveTo(post + outside, GROUND);
        arena.step(3);
        EXPECT_NEAR(orc.x(), post, 10);
    }
}

TEST(Fight, WhoeverAppearsWhereTheKnightStandsMakesRoomForHim)
{
    struct Case {
        const char* place;
        const char* ground;
        double aside; ///< where the orc appears: the tiles in front of the knight
        double knightHeight = 0;
        double orcHeight = 0;
    };
    // The knight stands in column 4. The orc prefers two tiles to his right; a wall there sends it
    // two tiles to the left, and ground that is three tiles wide leaves room for a single tile. It
    // keeps its place if there is no other, or if the two are at different heights.
    const Case cases[] = {
        { "....K....", "#########", 2 },
        { "....K|...", "#########", -2 },
        { "....K....", "...###...", 1 },
        { "....K....", "....#....", 0 }, // nowhere else to stand
        { "....K....", "#########", 0, 30 }, // he has jumped away
        { "....K....", "#########", 0, 0, 64 }, // it has a ledge above him
    };
    for (const Case& one : cases) {
        TestArena arena({ ".........", ".........", one.place, one.ground });
        const base::Point post = arena.at('K');
        Orc& orc = arena.add<Orc>({ post.x, post.y - one.orcHeight }, "soldier");
        // Switching the orc off and on again makes it appear anew. The knight is put at his height
        // in between, because the choice of place depends on where he is at that moment.
        orc.setActivated(false);
        arena.player->coordination().moveTo(post.x, arena.player->y() - one.knightHeight);
        arena.step();
        orc.setActivated(true);
        EXPECT_EQ(orc.x(), post.x + 64 * one.aside) << one.place << one.ground;
        // Ten short runs, right and left in turn, keep the knight moving beside the orc for 20
        // steps, during which it must not hurt him.
        for (int i = 0; i < 10; ++i)
            arena.press(i % 2 ? TestArena::LEFT : TestArena::RIGHT, 2);
        EXPECT_EQ(arena.player->hp().value(), 5) << "the orc is still in its cloud";
    }
}

/// A knight who holds his shield towards an orc with this set.
struct Duel {
    explicit Duel(const char* setName)
        : arena(field())
        , orc(arena.add<Orc>({ arena.player->x() + 60, GROUND }, setName))
    {
        arena.step(20);
        orc.coordination().setMirrorX(true);
        arena.hold(TestArena::DOWN);
        arena.step(3);
    }
    // Delivers one blow at once, without waiting for the orc to attack by itself. The orc is put
    // at fromX, and the overlap is placed 20 pixels from the knight on the same side, so that both
    // agree about where the blow comes from. The orc's flash collider and damage are dereferenced,
    // so the set must provide both.
    void strike(double fromX)
    {
        const double side = fromX < arena.player->x() ? -20 : 20;
        const space::CollisionRect overlap { { arena.player->x() + side, GROUND - 40, 10, 10 } };
        orc.coordination().moveTo(fromX, GROUND);
        arena.player->reactToInteraction({ orc, *orc.image().flashCollider(), *orc.damage(), overlap });
    }
    // The arena has to be declared before the orc: members are initialised in this order, and the
    // reference is bound to an object that the arena creates.
    TestArena arena;
    Orc& orc;
};

TEST(Fight, AShieldHelpsAgainstPlainBlowsFromTheFront)
{
    struct Case {
        const char* setName;
        double side;
        double hpLeft;
        const char* mark;
    };
    // From full health of 5, a blocked blow costs nothing, the same blow from behind costs 1, and
    // the soldier's blow breaks through the shield for 2. The last is as much as a soldier takes
    // from the knight in AnOrcComesWarnsAndStrikes.
    for (const Case& one : { Case { "entry_knight", 60, 5, "defence" }, Case { "entry_knight", -60, 4, "hit" },
             Case { "soldier", 60, 3, "broken defence" } }) {
        Duel duel(one.setName);
        duel.strike(duel.arena.player->x() + one.side);
        EXPECT_EQ(duel.arena.player->hp().value(), one.hpLeft) << one.setName << one.side;
        EXPECT_EQ(duel.arena.made[one.mark], 1) << one.setName << one.side;
    }
}

TEST(Fight, AShieldClangsAtMostFourTimesASecond)
{
    machine::SoundManager sounds;
    sounds.addSound(catalog::SFX_Defence, std::make_shared<machine::Sound>());
    Duel duel("entry_knight");
    int clangs = 0;
    // The listener ignores the name and counts whatever is played, which works because the defence
    // sound is the one sound registered here.
    const auto heard = sounds.onPlay.connect([&](const std::string&) { ++clangs; });
    // One blow in each of 50 steps makes a full second of blocking. Four clangs for 50 blows means
    // that the blocks in between are silent.
    for (int i = 0; i < 50; ++i) {
        duel.strike(duel.arena.player->x() + 60);
        duel.arena.step();
    }
    EXPECT_EQ(clangs, 4);
}

TEST(Fight, ABlockedBlowThrowsTheAttackerBack)
{
    Duel duel("entry_knight");
    duel.arena.step(5);
    const double start = duel.arena.player->x() + 60;
    duel.strike(start);
    // Starts at the ground and takes the minimum, since upwards means a smaller y. GROUND -
    // highest is then the height of the recoil and can't be negative.
    double highest = GROUND;
    for (int i = 0; i < 15; ++i) {
        duel.arena.step();
        highest = std::min(highest, duel.orc.y());
    }
    // The orc flies away from the knight, to the right, so the difference is positive: about 35
    // pixels away and 50 up within 0.3 s.
    EXPECT_NEAR(duel.orc.x() - start, 35, 3);
    EXPECT_NEAR(GROUND - highest, 50, 10);
    EXPECT_EQ(duel.orc.stateName(), "attackFailure");
}

TEST(Fight, AStunOutlastsTheRecoil)
{
    Duel duel("entry_knight");
    duel.strike(duel.arena.player->x() + 60);
    // The stun comes while the orc is still being thrown back. The end of the recoil must not
    // replace it, so the state is checked 80 steps (1.6 s) later, long after the 15 steps in which
    // the test above sees the throw.
    duel.orc.stunNow();
    duel.arena.step(80);
    EXPECT_EQ(duel.orc.stateName(), "stun");
}

TEST(Fight, LandingOnAHeadHurtsItAndThrowsTheKnightUp)
{
    TestArena arena(field());
    Orc& orc = arena.add<Orc>({ arena.player->x(), GROUND }, "ranger");
    arena.player->coordination().moveTo(arena.player->x(), GROUND - 150);
    const auto hp = [&] { return orc.hp().value(); };
    // Greater than 0 rules out the -1 for a fall that hurts nobody. The ranger has 1.5 points, as
    // ADeadOrcIsSquashedAndGone shows, so landing on him costs 0.5.
    EXPECT_GT(waitForChange(arena, hp, 30), 0);
    EXPECT_EQ(hp(), 1);
    // The height is measured from where the knight is when the blow counts, not from the ground.
    const double head = arena.player->y();
    double highest = head;
    for (int i = 0; i < 20; ++i) {
        arena.step();
        highest = std::min(highest, arena.player->y());
    }
    EXPECT_NEAR(head - highest, 125 + 15, 10);
    EXPECT_EQ(arena.player->hp().value(), 5);
}

TEST(Fight, ACeilingEndsTheLeapOffAHead)
{
    // The solid row 2 has its underside at y = 192, two tiles above the ground at 320. That is too
    // low for the leap of about 140 pixels, given the knight's own height.
    TestArena arena({ "..........", "..........", "||||||||||", "..........", "....K.....", "##########" });
    actors::Player& knight = *arena.player;
    arena.add<Orc>(knight.position(), "soldier");
    knight.coordination().moveTo(knight.x(), knight.y() - 100);
    ASSERT_TRUE(arena.stepUntil([&] { return knight.coordination().hasTopCollision(); }, 100));
    const double highest = knight.y();
    // He must start to fall at once after the bump. If he kept his upward speed he would hang
    // under the ceiling until it was used up, and would not be 40 pixels lower after 8 steps.
    arena.step(8);
    EXPECT_GT(knight.y(), highest + 40);

    knight.coordination().moveTo(knight.x(), highest + 10);
    // From 10 pixels below his highest place, this would end 75 pixels above it, further than one
    // tile of 64. Both moves happen without a step between them, so the collision check sees the
    // whole way at once.
    knight.coordination().moveBy(0, -85); // a leap plus a jump in one step: more than the ceiling is thick
    arena.step(5);
    EXPECT_GT(knight.y(), highest);
}

TEST(Fight, ADeadOrcIsSquashedAndGone)
{
    TestArena arena(field());
    Orc& orc = arena.add<Orc>({ arena.player->x() + 300, GROUND }, "ranger");
    arena.step(20);
    orc.hp().setValue(0);
    // Dying has two stages: after 30 steps the orc is flat but still there, and after 85 in all
    // (1.7 s) it is disposed of and has burst into particles once.
    arena.step(30);
    EXPECT_TRUE(orc.isDying());
    EXPECT_NEAR(orc.coordination().scaleY(), 0, 0.1);
    arena.step(55);
    EXPECT_TRUE(orc.isDisposed());
    EXPECT_EQ(arena.made["particles"], 1);

    // The same orc comes back to its place.
    arena.registerGameObject(orc);
    // The reset has to undo the squashing as well as the damage, hence the check of the scale,
    // which was near 0.
    orc.reset();
    arena.step(60);
    EXPECT_EQ(orc.hp().value(), 1.5);
    EXPECT_EQ(orc.coordination().scaleY(), 1);
    EXPECT_FALSE(orc.isDisposed());
}

TEST(Fight, AnOrcInAPitIsGone)
{
    TestArena arena({ "...K....", "####....", "........" });
    // The ground ends at x = 256, so the orc at 400 has nothing beneath it and falls out of the
    // level. Unlike a squashed orc, it leaves no particles.
    Orc& orc = arena.add<Orc>({ 400, 64 }, "soldier");
    arena.step(100);
    EXPECT_TRUE(orc.isDisposed());
    EXPECT_EQ(arena.made["particles"], 0);
}

TEST(Fight, WhatAnOrcHoldsGoesWithHim)
{
    struct Arena : TestArena {
        using TestArena::TestArena;
        // Keeps a pointer to the bomb that the orc asks for, since the test has no other way to
        // reach it. While the pointer is null, stepUntil below goes on waiting.
        actors::BaseObject& createBomb(base::Point place, base::Point, double) override { return *(bomb = &add<actors::Bomb>(place)); }
        actors::Bomb* bomb = nullptr;
    };
    for (const bool isGoneAtOnce : { true, false }) {
        Arena arena({ ".......", "..K....", "#######" });
        Orc& orc = arena.add<Orc>({ 400, 128 }, "bomb_thrower");
        ASSERT_TRUE(arena.stepUntil([&] { return arena.bomb; }));
        arena.step(10);
        if (isGoneAtOnce) {
            orc.dispose();
        } else { // as happens to the friends of a defeated boss
            orc.standStill();
            arena.step();
            orc.setActivated(false);
        }
        // No step follows the orc's removal, so the bomb has to go within that call. It is read
        // here after its disposal, which relies on the arena keeping disposed objects in memory.
        EXPECT_TRUE(arena.bomb->isDisposed()) << isGoneAtOnce;
        EXPECT_FALSE(arena.bomb->colliders().isActivated()) << isGoneAtOnce << ": nobody hits what he can't see";
    }
}

TEST(Fight, TheReaperTurnsAnAdvancedOrcToStone)
{
    TestArena arena(field());
    auto& orc = arena.add<actors::OrcAdvanced>({ arena.player->x(), GROUND }, "soldier");
    EXPECT_TRUE(arena.player->transformToSet());
    arena.step(60);
    // Landing on the orc from 150 pixels above is what turns it to stone and lets its ghost out.
    arena.player->coordination().moveTo(orc.x(), GROUND - 150);
    arena.step(20);
    EXPECT_EQ(arena.made["ghost"], 1);
    const double hp = orc.hp().value();
    // A blow of 5 is enough to kill the orc. That makes the two checks clear: stone loses nothing,
    // and once the stone has worn off the same blow leaves 0.
    const actors::DamageInteraction blow(space::BaseInteraction::OPPONENT, 5);
    orc.performDamage({ *arena.player, blow });
    EXPECT_EQ(orc.hp().value(), hp);
    arena.step(180); // until the orc is no longer stone
    orc.performDamage({ *arena.player, blow });
    EXPECT_EQ(orc.hp().value(), 0);

    orc.reset();
    // Away from the knight the orc goes on patrol, so it is really walking when it turns to stone.
    // Its x is then compared exactly, without tolerance.
    orc.coordination().moveTo(orc.x() + 600, GROUND);
    ASSERT_TRUE(arena.stepUntil([&] { return orc.stateName() == "aiPatrol"; }));
    orc.goStone();
    const double place = orc.x();
    arena.step(200);
    EXPECT_EQ(orc.x(), place) << "stone does not walk";
    EXPECT_TRUE(arena.player->unTransform());
    EXPECT_FALSE(arena.player->isTransformDeath());
}

TEST(Fight, OnlySpecialWeaponsHurtAGhost)
{
    TestArena arena(field());
    auto& ghost = arena.add<actors::Ghost>({ arena.player->x() + 100, GROUND - 60 }, actors::Ghost::Rank::common);
    arena.step(5);
    space::RectCollider collider(0, 10, 10);
    actors::DamageInteraction plain(space::BaseInteraction::OPPONENT, 1);
    actors::DamageInteraction special(space::BaseInteraction::OPPONENT, 1, profile::ABILITY_NO_DISAPPEAR);
    // Ten plain blows of 1 point would be more than enough for 3 hit points. Of the ten special
    // ones, three that land will do, which leaves up to seven for the ghost to dodge.
    for (int i = 0; i < 10; ++i)
        ghost.reactToInteraction({ *arena.player, collider, plain, {} });
    EXPECT_EQ(ghost.hp().value(), 3);
    for (int i = 0; i < 10; ++i)
        ghost.reactToInteraction({ *arena.player, collider, special, {} });
    EXPECT_EQ(ghost.hp().value(), 0); // although it dodges some of the blows

    // When the ghost is beaten, the unit out of which it came dies, too.
    Orc& orc = arena.add<Orc>({ arena.player->x() + 200, GROUND }, "soldier");
    ghost.leave(orc);
    ghost.dispose();
    EXPECT_EQ(orc.hp().value(), 0);

    // A ghost that dodges appears behind the knight, whatever it was about to do.
    const double usual = std::exchange(actors::Ghost::CHEATING_FLASH_PROP, 1);
    auto& nimble = arena.add<actors::Ghost>({ arena.player->x() + 100, GROUND - 60 }, actors::Ghost::Rank::common);
    for (int i = 0; i < 40; ++i) {
        // The wait grows from 10 to 49 steps, so that the blow meets the ghost at different points
        // of its behaviour.
        arena.step(10 + i);
        nimble.reactToInteraction({ *arena.player, collider, special, {} });
        arena.step(1 + 36);
        EXPECT_EQ(nimble.stateName(), "aiCheatFlashBehind") << i;
    }
    actors::Ghost::CHEATING_FLASH_PROP = usual;
}

TEST(Fight, SpiritsComeOutOfTheirCloudWithoutLanding)
{
    TestArena arena(field());
    // Each ghost starts 200 pixels above the ground and is switched off and on, which gives one
    // white cloud per ghost. Ten seconds leave ample time for a landing to show up in the "air"
    // counter.
    for (int i = 0; i < 5; ++i) {
        auto& ghost = arena.add<actors::Ghost>({ 1500, GROUND - 200 }, actors::Ghost::Rank::common);
        ghost.setActivated(false);
        ghost.setActivated(true);
    }
    arena.seconds(10);
    EXPECT_EQ(arena.made["white cloud"], 5);
    EXPECT_EQ(arena.made["air"], 0);
}

TEST(Fight, DeathIsOnlyAwayForAWhile)
{
    TestArena arena(field());
    auto& death = arena.add<actors::Death>({ 2000, GROUND - 60 });
    arena.death = &death;
    arena.step(60);
    arena.add<actors::Death>({ 2200, GROUND - 60 }); // drives the first Death away for a while
    arena.step(2);
    EXPECT_TRUE(death.isDying());
    const double place = death.x();
    EXPECT_GE(arena.made["coin"], 11);
    // With the 2 steps before, 197 steps (3.94 s) have passed and Death is still away. Ten steps
    // later he is back with full health, so his absence lasts about four seconds.
    arena.step(195);
    EXPECT_EQ(death.hp().value(), 0);
    arena.step(10);
    EXPECT_EQ(death.hp().value(), 10.5);
    EXPECT_TRUE(death.isActivated());
    EXPECT_EQ(death.x(), place);
}

TEST(Fight, DeathIsSoonBackBesideWhoRunsAway)
{
    TestArena arena(field());
    const auto& death = arena.add<actors::Death>({ arena.player->x() + 60, GROUND - 60 });
    constexpr int FLIGHTS = 20;
    int steps = 0;
    for (int flight = 0; flight < FLIGHTS; ++flight) {
        // The knight jumps between x = 2300 and x = 300, so that after the first flight Death is
        // left some 2000 pixels behind.
        arena.player->coordination().moveTo(flight % 2 ? 300 : 2300, arena.player->y());
        for (int i = 0; i < 1000 && std::abs(death.x() - arena.player->x()) > 500; ++i, ++steps)
            arena.step(1);
    }
    // An average over all flights: 20 * 200 = 4000 steps, so Death may take up to 4 s for each.
    // The limit of 1000 steps per flight keeps the loop finite if he does not come.
    EXPECT_LT(steps, FLIGHTS * 200);
}

TEST(Fight, DeathLowersHisScytheWhileTheKnightShops)
{
    for (const bool isShopping : { false, true }) {
        TestArena arena(field());
        arena.death = &arena.add<actors::Death>({ arena.player->x() + 60, GROUND - 60 });
        // 1500 steps are 30 s. The run without shopping proves that this is long enough for Death
        // to hurt the knight, without which full health in the other run would mean nothing.
        for (int i = 0; i < 1500; ++i) {
            if (isShopping)
                static_cast<actors::Death*>(arena.death)->waitPolitely();
            arena.step(1);
        }
        EXPECT_EQ(arena.player->hp().value() == arena.player->hp().maximum(), isShopping);
    }
}

TEST(Characters, HaveTheSkinOfTheirKind)
{
    TestArena arena(field());
    const auto handOf = [&](std::shared_ptr<frames::GroundUnitFrame> frame) {
        // Both units get the same enemy set and differ in their frame alone, so a difference in
        // skin colour can come from nothing else. The frame is shared with the unit, which lets
        // the test read the colour after the unit has applied it.
        arena.add<actors::BaseNPCUnit>(frame, profile::EnemySet::get("death"), base::Point { 100, GROUND }, actors::BaseNPCUnit::Nature {});
        arena.step(5);
        return frame->layer(frames::rightHandImage).color();
    };
    EXPECT_EQ(handOf(std::make_shared<frames::HealerFrame>(rules::TEAM_NPC)), actors::Player::SKIN_HUMAN.rightArm);
    EXPECT_EQ(handOf(std::make_shared<frames::DeathFrame>(rules::TEAM_NPC)), actors::Player::SKIN_DEATH.rightArm);
}

} // namespace
