/*
 * Checks that costumes have their special effects, by measuring the same behaviour in a small
 * arena with and without the costume. Each measuring function takes a fresh arena, acts on the
 * knight or on an enemy next to him, and returns one number; yes-or-no results come back as 1 or
 * 0. A table pairs these functions with the expected numbers. Blows are mostly handed straight to
 * `reactToInteraction`, so that no attack has to be timed. A second test checks that armour and
 * weight count even when the effect of a costume is suppressed.
 */
#include "actors/ghost.h"
#include "actors/orc.h"
#include "actors/spreads.h"
#include "profile/armor.h"
#include "profile/character_properties.h"
#include "space/collision_rect.h"
#include "support/test_arena.h"
#include "support/test_save.h"

#include <gtest/gtest.h>

namespace actors {

namespace {

    // The upper edge of the sixth row of the map, at 64 units per row.
    constexpr double GROUND = 5 * 64;

    /// An object whose traits decide how it hurts or stuns.
    class Source : public BaseAnimatedObject {
    public:
        Source(rules::ILevel& level, Trait traits)
            : BaseAnimatedObject(level, { 400, 100 }, traits, nullptr)
        {
        }
    };

    // Lets a source with these traits deal 1 damage and returns the hit points lost: 1 if the blow
    // counts, 0 if the costume stops it.
    double lossBy(TestArena& arena, Trait source)
    {
        const double before = arena.player->hp().value();
        space::RectCollider collider(0, 10, 10);
        DamageInteraction hit(space::BaseInteraction::OPPONENT, 1);
        arena.player->reactToInteraction({ arena.add<Source>(source), collider, hit, {} });
        return before - arena.player->hp().value();
    }
    double loseToSpikes(TestArena& arena) { return lossBy(arena, SPIKE); }
    double loseToFire(TestArena& arena) { return lossBy(arena, FIRE); }
    double loseToExplosion(TestArena& arena) { return lossBy(arena, EXPLOSION); }
    double loseToPoison(TestArena& arena) { return lossBy(arena, POISON); }

    // Returns 1 if the knight gets more than 50 to the right after ice was laid where he stands,
    // and 0 if it holds him.
    double walkOnIce(TestArena& arena)
    {
        arena.add<Ice>(arena.player->position()).lay(rules::TEAM_ENEMY, nullptr);
        arena.step(10);
        const double start = arena.player->x();
        arena.press(TestArena::RIGHT, 30);
        return arena.player->x() - start > 50;
    }

    double beStunned(TestArena& arena)
    {
        space::RectCollider collider(0, 10, 10);
        // The scream does no damage, so the stun is its whole effect.
        DamageInteraction scream(space::BaseInteraction::OPPONENT, 0, profile::ABILITY_STUN);
        arena.player->reactToInteraction({ arena.add<Source>(SCREAM), collider, scream, {} });
        arena.step(2);
        return arena.player->isStunning();
    }

    // Rounds to tens, so that small shifts in the movement don't matter: anything from 25 to just
    // under 35 gives 30.
    double beKnockedBack(TestArena& arena)
    {
        const double start = arena.player->x();
        // Called for the blow alone; the loss is ignored. `UNPROTECTABLE` gets the blow past
        // immunities, so a distance of 0 must come from the resistance to being pushed.
        lossBy(arena, EXPLOSION | UNPROTECTABLE);
        arena.step(15);
        return std::round(std::abs(arena.player->x() - start) / 10) * 10;
    }

    // Puts the knight at the mark on the slope. More than 10 in either direction within 60 steps
    // counts as sliding.
    double slide(TestArena& arena)
    {
        arena.player->coordination().moveTo(arena.at('s').x, arena.at('s').y);
        arena.step(60);
        return std::abs(arena.player->x() - arena.at('s').x) > 10;
    }

    /// How far the knight falls in ten steps.
    double fall(TestArena& arena)
    {
        arena.player->coordination().moveTo(arena.player->x(), 0);
        arena.hold(TestArena::JUMP);
        // These steps let the fall get going and aren't part of the result.
        arena.step(5);
        const double start = arena.player->y();
        arena.step(10);
        return std::round(arena.player->y() - start);
    }

    // Presses jump three times in a row and leaves out the first jump, which starts from the
    // ground. One jump made gives 0, two give 1.
    double jumpInTheAir(TestArena& arena)
    {
        for (int i = 0; i < 3; ++i)
            arena.press(TestArena::JUMP, 14);
        return arena.made["jump"] - 1;
    }

    // Puts an orc 60 to the right of the knight and lets a few steps pass before it is used.
    Orc& addOrc(TestArena& arena, const char* setName)
    {
        Orc& orc = arena.add<Orc>({ arena.player->x() + 60, GROUND }, setName);
        arena.step(3);
        return orc;
    }
    // Hits the enemy with the knight's own weapon collider and damage, so what the costume adds to
    // his blows takes part.
    void strike(TestArena& arena, BaseObject& enemy)
    {
        enemy.reactToInteraction({ *arena.player, *arena.player->image().flashCollider(), *arena.player->damage(), {} });
    }

    // The knight holds his shield against the orc's own blow. This orc starts with 6 hit points,
    // so the result is what came back to it.
    double throwBack(TestArena& arena)
    {
        Orc& orc = addOrc(arena, "knight");
        arena.hold(TestArena::DOWN);
        arena.step(3);
        arena.player->reactToInteraction({ orc, *orc.image().flashCollider(), *orc.damage(), {} });
        return 6 - orc.hp().value();
    }

    // Returns the share of blows after which `done` holds, rounded to tenths. The effects come by
    // chance, and a thousand blows keep the rounded share steady: 274 hits give 0.3, and so does
    // anything from 250 to 349.
    template <class Done>
    double countBlows(TestArena& arena, BaseObject& enemy, Done done)
    {
        constexpr int BLOWS = 1000;
        int count = 0;
        for (int i = 0; i < BLOWS; ++i) {
            // Full health before each blow, so that the losses of earlier ones can't add up to a
            // kill.
            enemy.hp().setValue(enemy.hp().maximum());
            strike(arena, enemy);
            count += done();
            // Ends a stun or a death, so that the next blow meets the enemy in its initial state.
            enemy.reset();
        }
        return std::round(10.0 * count / BLOWS) / 10;
    }
    double stun(TestArena& arena)
    {
        Orc& orc = addOrc(arena, "defender_1");
        return countBlows(arena, orc, [&] { return orc.stateName() == "stun"; });
    }
    double killAtOnce(TestArena& arena)
    {
        Orc& orc = addOrc(arena, "defender_1");
        // Gives the orc far more health than an ordinary blow takes, so that zero can only mean a
        // kill at once.
        orc.hp().setSubvalues(0, 100, 100);
        return countBlows(arena, orc, [&] { return orc.hp().value() == 0; });
    }

    // The orc stands to the right of the knight, so a push away from him is positive.
    double knockBack(TestArena& arena)
    {
        Orc& orc = addOrc(arena, "knight");
        const double start = orc.x();
        strike(arena, orc);
        arena.step(15);
        return std::round((orc.x() - start) / 10) * 10;
    }

    double hurtBehindAShield(TestArena& arena)
    {
        Orc& orc = addOrc(arena, "defender_1");
        // The orc raises its shield by itself, so the blow has to wait for that state, for 500
        // steps at most.
        arena.stepUntil([&] { return orc.stateName() == "aiBlockChild"; }, 500);
        strike(arena, orc);
        return orc.hp().value() < 2;
    }

    // Returns 1 if five blows bring the ghost below 3 hit points. Without the right costume they
    // take nothing from it.
    double hurtAGhost(TestArena& arena)
    {
        auto& ghost = arena.add<Ghost>({ arena.player->x() + 60, GROUND - 40 }, Ghost::Rank::common);
        arena.step(3);
        for (int i = 0; i < 5; ++i)
            strike(arena, ghost);
        return ghost.hp().value() < 3;
    }

    // Counts the pieces of ice that one attack makes.
    double layIce(TestArena& arena)
    {
        arena.press(TestArena::ATTACK, 40);
        return arena.made["ice"];
    }
    double layFire(TestArena& arena)
    {
        arena.press(TestArena::ATTACK, 40);
        return arena.made["fire"];
    }

} // namespace

// Runs each case twice, first in the `FREEDOM` set for the usual value and then in the costume.
TEST(Costumes, GiveWhatTheyPromise)
{
    struct Case {
        const char* what;
        double (*measure)(TestArena&);
        double usually;
        std::string_view costume;
        double withIt;
    };
    // The numbers are compared exactly. That works because the functions return whole numbers or
    // rounded ones, and 3.0 / 10 is the same double as 0.3.
    const Case cases[] = {
        { "walks on spikes", loseToSpikes, 1, profile::TECH, 0 },
        { "stands on slopes", slide, 1, profile::BEAR, 0 },
        { "falls slowly", fall, 100, profile::SLEEPY, 20 },
        { "jumps in the air", jumpInTheAir, 0, profile::CAT, 1 },
        { "does not freeze", walkOnIce, 0, profile::SUMMER, 1 },
        { "does not burn", loseToFire, 1, profile::RIDING_HOOD, 0 },
        { "minds no explosion", loseToExplosion, 1, profile::NEO, 0 },
        { "minds no poison", loseToPoison, 1, profile::WONDERLAND, 0 },
        { "is not stunned", beStunned, 1, profile::SLEEPY, 0 },
        { "is not knocked back", beKnockedBack, 30, profile::BEAR, 0 },
        { "throws blows back", throwBack, 0, profile::EMPEROR, 1 },
        { "lays ice", layIce, 0, profile::SUMMER, 5 },
        { "lays fire", layFire, 0, profile::DRAGON, 5 },
        { "stuns", stun, 0, profile::TECH, 0.3 },
        { "knocks back far", knockBack, 60, profile::DRAGON, 120 },
        { "breaks shields", hurtBehindAShield, 0, profile::NEO, 1 },
        { "kills at once", killAtOnce, 0, profile::DESTINY, 0.3 },
        { "hurts ghosts", hurtAGhost, 0, profile::DESTINY, 1 },
    };
    TestSave save;
    for (const Case& one : cases) {
        for (const bool isWorn : { false, true }) {
            // A new arena each time, so that the counts in `made` start afresh and no ice, fire or
            // orc is left over. The backslashes are the slope, with the mark `s` right above it.
            TestArena arena({
                "....................",
                "....................",
                "............s.......",
                "............\\......",
                "..K..........\\.....",
                "####################",
            });
            EXPECT_TRUE(arena.player->equipSet(profile::PlayerSet(isWorn ? one.costume : profile::FREEDOM)));
            arena.step(3);
            EXPECT_EQ(one.measure(arena), isWorn ? one.withIt : one.usually) << one.what << (isWorn ? ": " : " without ") << one.costume;
        }
    }
}

// A suppressed effect must not take the armour and the weight of the set with it.
TEST(Costumes, ProtectAndWeighAlsoWithoutTheirEffects)
{
    TestSave save;
    TestArena arena({ "......", ".K....", "######" });
    const profile::PlayerSet cat(profile::CAT);
    const profile::CharacterProperties properties = profile::calculateProperties(cat);
    // The mask has every bit but that of the double jump, which is therefore the one ability it
    // takes away.
    arena.player->antiEffect = ~profile::ABILITY_DOUBLE_JUMP;
    arena.player->equipSet(cat);
    arena.step(3);
    EXPECT_FALSE(arena.player->has(profile::ABILITY_DOUBLE_JUMP));
    EXPECT_GT(properties.armor, 0);
    EXPECT_EQ(arena.player->armor().value(), properties.armor);
    EXPECT_EQ(arena.player->armor().maximum(), properties.armor);
    EXPECT_EQ(arena.player->weight().value(), properties.weight);

    const profile::BaseSet& reaper = Player::SPECIAL_SET();
    // Makes sure that the next check is about the intended set.
    EXPECT_EQ(reaper.armor->displayName(), "Reaper");
    EXPECT_FALSE(profile::PlayerSet::isSameSet(reaper)) << "the player can't collect this set";
}

} // namespace actors
