/*
 * Plays whole boss fights in simulated time and checks what the bosses throw, when they can be hit
 * and what follows their defeat. A Fight builds a small level with the boss as the first wave and
 * a statue as the second, so an activated statue shows that the boss's wave is over. The tests
 * bring the knight near with meet(), let time pass with seconds(), and then read the level's
 * counters of made objects, the boss's hp and its collider. The spider's frame is also driven
 * alone, by the root timeline.
 */
#include "base/files.h"
#include "bosses/boss_cow.h"
#include "bosses/boss_death.h"
#include "bosses/boss_orc.h"
#include "bosses/boss_spider.h"
#include "catalog/frame_resource.h"
#include "catalog/sounds.h"
#include "display/null_painter.h"
#include "machine/sound_manager.h"
#include "machine/stores.h"
#include "support/test_arena.h"

#include <gtest/gtest.h>

namespace bosses {

namespace {

    /// A boss at 'B', in the first wave of a fight that has begun. The second wave begins about 5 seconds
    /// after the boss is defeated.
    template <class Boss>
    struct Fight {
        // The order of the members matters here: waves is built from the level, and the boss is
        // handed waves, so each has to be declared before its user.
        Fight()
            : waves(level.gameObjects())
            , boss(level.create<Boss>(static_cast<rules::ILevel&>(level), level.at('B'), waves))
            , statue(level.create<level::SimpleGameObject>(level, 0, 0, nullptr))
        {
            level.registerGameObject(boss);
            level.registerGameObject(statue);
            boss.addSpawnArea({ 640, 128, 512, 64 });
            waves.addWave(1, boss);
            waves.addWave(2, statue);
            waves.perform();
        }

        // The blow carries 3, but the cow's test shows that it costs that boss one point of hp, or
        // none while the boss is immune or has not met the knight.
        void hit()
        {
            const actors::DamageInteraction blow(space::BaseInteraction::NONE, 3);
            boss.performDamage({ *level.player, blow });
        }
        void meet() { level.player->coordination().moveTo(boss.x() - 300, level.player->y()); }
        bool hasBody() const { return boss.colliders().colliders().front()->isSwitchedOn(); }
        // Sums what has been made so far, not what is still in flight, so an equal sum at two
        // moments means that no attack began between them. The white cloud of the cow's stamping
        // is left out.
        int attacks()
        {
            int sum = 0;
            for (const char* kind : { "rock", "bomb", "poison", "acid", "fireball", "fire bullet", "reaper", "ground reaper" })
                sum += level.made[kind];
            return sum;
        }
        /// Plays this many seconds. The knight is healed before each step.
        void seconds(double value)
        {
            // A part of a step counts as a whole one: 0.02 gives one step, 0.03 gives two and 2.5
            // gives 125.
            for (int i = 0; i < value * 50; ++i) {
                level.player->hp().setValue(level.player->hp().maximum());
                level.step();
                level.juggler().advanceTime(0.02);
            }
        }

        // Comes first, so that it is there before the level is built and until after the level is
        // destroyed.
        machine::Stores stores { {} };
        TestArena level { {
            "|..............................|",
            "|..............................|",
            "|..............................|",
            "|..............................|",
            "|.K..............B.............|",
            "|##############################|",
        } };
        cycle::WaveTrigger waves;
        Boss& boss;
        level::SimpleGameObject& statue;
    };

    template <class Boss>
    class AnyBoss : public testing::Test {
    };
    using Bosses = testing::Types<BossCow, BossSpider, BossOrc, BossDeath>;
    // The empty last argument keeps the default names of the types; strict compilers may warn
    // about the variadic macro without it.
    TYPED_TEST_SUITE(AnyBoss, Bosses, );

} // namespace

// Beats the boss at twenty different moments, each in a new fight, because an attack that is under
// way at that moment is the one that might go on.
TYPED_TEST(AnyBoss, AttacksNoMoreOnceItIsBeaten)
{
    for (int moment = 5; moment < 25; ++moment) {
        Fight<TypeParam> fight;
        fight.meet();
        // The extra steps shift the moment within its second: 7 gives 7.14 seconds, 19 gives
        // 19.18.
        fight.seconds(moment + 0.02 * (moment % 10));
        fight.boss.hp().setValue(0);
        // Two steps let the defeat take effect; what is made within them is still allowed, as the
        // count is taken afterwards. The 8 seconds that follow outlast the 5 or so before the
        // second wave, so the statue must be active by then.
        fight.seconds(0.04);
        const int attacks = fight.attacks();
        fight.seconds(8);
        EXPECT_EQ(fight.attacks(), attacks) << moment;
        EXPECT_TRUE(fight.statue.isActivated());
    }
}

TYPED_TEST(AnyBoss, StartsOverWhenTheKnightComesBack)
{
    Fight<TypeParam> fight;
    fight.seconds(0.1);
    const bool hasBody = fight.hasBody();
    fight.meet();
    fight.seconds(12);
    // The knight goes back to the left end before the waves start over; next to the boss he would
    // at once be met again, and the body could not be compared with that of the untouched fight.
    fight.level.player->coordination().moveTo(100, fight.level.player->y());
    fight.waves.reset();
    fight.waves.perform();
    for (int i = 0; i < 50; ++i) {
        fight.seconds(0.02);
        EXPECT_EQ(fight.hasBody(), hasBody) << i;
    }
    EXPECT_EQ(fight.boss.hp().value(), 20);
}

TEST(BossCow, HoldsAllItsPicturesFromTheStart)
{
    const display::NullPainter painter;
    const auto atlas = display::TextureAtlas::load(base::programFolder() / "assets/atlases/bosses.xml", display::TextureAtlas::Pages::lent);
    ASSERT_TRUE(atlas) << atlas.error();
    const catalog::FrameResource sprites(*atlas);
    const Fight<BossCow> fight;
    // A weak pointer does not keep the texture, so it is still there after this line only if
    // someone else holds it. That is why the fight is built first, though nothing else here uses
    // it.
    const std::weak_ptr last = catalog::FrameResource::texture("bossCow.psd/head/defeat");
    EXPECT_FALSE(last.expired()) << "the picture would be loaded in the middle of the fight";
}

TEST(BossCow, FightsUntilTwentyBlowsHaveHitIt)
{
    Fight<BossCow> fight;
    fight.seconds(3);
    fight.hit();
    EXPECT_EQ(fight.boss.hp().value(), 20) << "it has not noticed the knight";

    fight.meet();
    fight.seconds(2.5);
    EXPECT_GT(fight.level.made["white cloud"], 0) << "it has stamped";
    const int rocks = fight.level.made["rock"];
    fight.seconds(30);
    EXPECT_GE(fight.level.made["rock"] - rocks, 20);

    for (int i = 0; i < 1000 && fight.boss.hp().value() > 0; ++i) {
        const double before = fight.boss.hp().value();
        // Asked before the blow, since the blow itself may change the state.
        const bool isImmune = fight.boss.isImmuneState();
        fight.hit();
        EXPECT_EQ(before - fight.boss.hp().value(), isImmune ? 0 : 1);
        fight.seconds(0.1);
    }
    // The last round has already played 0.1 seconds after the decisive blow, so the statue is
    // looked at 5 seconds and again 5.5 seconds after it.
    fight.seconds(4.9);
    EXPECT_FALSE(fight.statue.isActivated());
    fight.seconds(0.5);
    EXPECT_TRUE(fight.statue.isActivated());
    EXPECT_TRUE(BaseBoss::isDefeated("1"));
    EXPECT_FALSE(BaseBoss::isDefeated("10"));
}

TEST(BossCow, RocksOnceLoosenedAllComeDown)
{
    Fight<BossCow> fight;
    fight.meet();
    // Waits at most 3000 steps, a minute, for the third rock. The reset then falls in the middle
    // of the shower, and the rest of the 20 rocks must still come.
    for (int i = 0; i < 3000 && fight.level.made["rock"] < 3; ++i)
        fight.seconds(0.02);
    fight.waves.reset();
    fight.seconds(4.5);
    EXPECT_EQ(fight.level.made["rock"], 20);
}

TEST(BossSpider, ThrowsRunsAndSpits)
{
    Fight<BossSpider> fight;
    fight.meet();
    double left = fight.boss.x();
    double right = left;
    for (int i = 0; i < 60; ++i) {
        fight.seconds(1);
        left = std::min(left, fight.boss.x());
        right = std::max(right, fight.boss.x());
    }
    EXPECT_GE(fight.level.made["bomb"] + fight.level.made["poison"], 2);
    EXPECT_GE(fight.level.made["acid"], 3);
    EXPECT_GT(right - left, 400);
    EXPECT_NEAR(fight.boss.y(), fight.level.at('B').y, 200) << "never through the ground";
}

TEST(BossSpiderFrame, RopeAndRearKeepTheirPlacesFromPoseToPose)
{
    TestArena level({ "....", "####" });
    const space::BaseCoordination place(100, 64);
    BossSpiderFrame frame(level, place);
    tween::Timeline moves;
    const auto at = [&](double seconds, std::size_t child) {
        // Advances the clock by what the timeline still lacks, so moments have to be asked for in
        // rising order: from 0.4 to 0.53 it goes on by 0.13.
        tween::root().advanceTime(seconds - moves.time());
        return base::Point { frame.children()[child]->x(), frame.children()[child]->y() };
    };
    constexpr std::size_t REAR = 1, ROPE = 2;
    frame.play(BossSpiderFrame::Default, moves);
    EXPECT_EQ(at(0, ROPE), (base::Point { 0, 0.05 }));
    EXPECT_EQ(at(0.4, ROPE), (base::Point { -1, 1 }));
    frame.reset();
    EXPECT_EQ(at(0.4, ROPE), (base::Point { 0, 0 }));

    moves.clear();
    frame.play(BossSpiderFrame::AtkShoot, moves);
    const base::Point aiming = at(0.4, REAR);
    EXPECT_NE(at(0.53, REAR), aiming);
    EXPECT_EQ(at(0.66, REAR), aiming);
    EXPECT_EQ(at(0.92, REAR), aiming);
}

TEST(BossSpiderFrame, AnswersEachSnarlInItsTime)
{
    machine::SoundManager sounds;
    for (const char* name : { catalog::SFX_snarlB, catalog::SFX_carnivorous_spider })
        sounds.addSound(name, std::make_shared<machine::Sound>());
    TestArena level({ "....", "####" });
    const space::BaseCoordination place(100, 64);
    BossSpiderFrame frame(level, place);
    int answers = 0;
    const auto heard = sounds.onPlay.connect([&](const std::string& name) { answers += name == catalog::SFX_carnivorous_spider; });
    frame.soundOrc();
    tween::root().advanceTime(0.5);
    // The clock stands at 0.5 here, at 0.9 for the first check and at 1.3 for the second. One
    // answer by 0.9 and two by 1.3 mean that this snarl gets an answer of its own, more than 0.4
    // and at most 0.8 seconds later.
    frame.soundOrc();
    tween::root().advanceTime(0.4);
    EXPECT_EQ(answers, 1);
    tween::root().advanceTime(0.4);
    EXPECT_EQ(answers, 2);
}

TEST(BossOrc, CanBeHitOnlyWhereHeIsSeen)
{
    Fight<BossOrc> fight;
    EXPECT_FALSE(fight.hasBody());
    fight.meet();
    int seen = 0;
    for (int i = 0; i < 600; ++i) {
        fight.seconds(0.1);
        seen += fight.hasBody();
    }
    // Of 600 looks, 0.1 seconds apart, at least 101 must find a body and at least 11 none.
    EXPECT_GT(seen, 100);
    EXPECT_LT(seen, 590);
    EXPECT_GT(fight.level.made["fire bullet"] + fight.level.made["fireball"], 5);
}

TEST(BossOrc, TakesHisFriendsWithHim)
{
    // Seeds with which no friend raises his weapon are skipped, so the fights are counted; without
    // the check at the end the test could pass without having tried one.
    int fights = 0;
    for (unsigned seed = 1; seed <= 12; ++seed) {
        Fight<BossOrc> fight;
        base::seedUniformRandom(seed);
        fight.meet();
        // Wait for a friend of the boss who has raised his weapon.
        const actors::Orc* friendOfHis = nullptr;
        for (int i = 0; i < 3000 && !friendOfHis; ++i) {
            fight.seconds(0.02);
            for (const actors::Orc* orc : fight.level.orcs) {
                if (orc->stateName() == "aiAttack" && (orc->name() == "soldier" || orc->name() == "ninja"))
                    friendOfHis = orc;
            }
        }
        if (!friendOfHis)
            continue;
        ++fights;
        fight.boss.hp().setValue(0);
        // Steps by hand instead of through seconds(), which would heal the knight each time and so
        // hide a blow. He is put back beside the friend before each step, on the side that
        // isMirrorX() gives, where a weapon that still came down would strike him.
        for (int i = 0; i < 400; ++i) {
            fight.level.player->coordination().moveTo(friendOfHis->x() + (friendOfHis->isMirrorX() ? -60 : 60), friendOfHis->y());
            fight.level.step();
            fight.level.juggler().advanceTime(0.02);
        }
        EXPECT_EQ(fight.level.player->hp().value(), 5) << friendOfHis->name() << seed;
        EXPECT_FALSE(friendOfHis->isActivated());
    }
    EXPECT_GT(fights, 2);
}

TEST(BossDeath, StrikesFromTheGroundWhileHidden)
{
    Fight<BossDeath> fight;
    fight.meet();
    fight.seconds(3.6);
    EXPECT_FALSE(fight.hasBody());
    fight.seconds(0.7);
    EXPECT_TRUE(fight.hasBody());
    fight.seconds(20);
    EXPECT_GE(fight.level.made["ground reaper"], 8);
}

} // namespace bosses
