/*
 * Checks how the things in a level live: how their cycles are ordered, how they leave play and
 * return, and how spawn windows, triggers, emitters and clips wake, make or animate them. Most
 * tests build a `TestLevel` on a flat floor, create an object in it, register it with
 * `addGameObject` and then call `step`. `dispose` switches an object off at once, but a step has
 * to follow before it is off its list; `reset` and another `addGameObject` begin its next life.
 * Some tests share `trace`, so whoever reads it clears it first.
 */
#include "cycle/sequence_trigger.h"
#include "cycle/wave_trigger.h"
#include "display/image.h"
#include "display/quad.h"
#include "display/stage.h"
#include "level/base_coordinator.h"
#include "level/base_game_object.h"
#include "level/game_clip.h"
#include "level/particle_emitter.h"
#include "level/pool_image.h"
#include "level/spawn_point_manager.h"
#include "support/expected_errors.h"
#include "support/test_walker.h"

namespace {

const std::vector<std::string> FLAT { "                              ", "##############################" };

std::string trace;

// Leaves its name in `trace` at each update, so that the string shows who ran and in which order.
struct Mark : cycle::Cycle {
    explicit Mark(char name)
        : name(name)
    {
    }
    bool update() override
    {
        trace += name;
        return true;
    }
    char name;
};

} // namespace

TEST(SimpleGameObject, UpdatesItsCyclesAroundItsCoordination)
{
    TestLevel level(FLAT);
    // Adds the post cycles before the pre cycles, to show that the order of adding does not decide
    // between the two groups.
    const auto order = [&](std::vector<Mark*> pre, std::vector<Mark*> post) {
        auto& object = level.create<level::SimpleGameObject>(level, 0, 0, nullptr);
        for (Mark* mark : post)
            object.addPostCycle(*mark);
        for (Mark* mark : pre)
            object.addPreCycle(*mark);
        object.init();
        std::string names;
        // The coordination is recognised by its address and written as '*'. The cast holds because
        // the other children here are marks.
        for (cycle::Cycle* child : object.children())
            names += child == &object.coordination() ? '*' : static_cast<Mark*>(child)->name;
        return names;
    };
    Mark a('a'), b('b'), c('c'), d('d'), x('x'), y('y'), z('z');
    EXPECT_EQ(order({ &a, &b }, {}), "ab*");
    // The first post cycle still comes before the coordination and further ones after it: with y
    // and z the order is d, y, *, z.
    EXPECT_EQ(order({ &c }, { &x }), "cx*");
    EXPECT_EQ(order({ &d }, { &y, &z }), "dy*z");
}

TEST(SimpleGameObject, LeavesPlayAndComesBack)
{
    TestLevel level(FLAT);
    auto& walker = level.addGameObject(level.create<TestWalker>(level, base::Point { 100, 64 }));
    level.step(2);
    walker.dispose();
    EXPECT_FALSE(walker.graphics().isVisible());
    EXPECT_EQ(walker.body.teamCode(), space::RectCollider::NO_TEAM);
    level.step();
    EXPECT_EQ(walker.registry(), nullptr);
    walker.reset();
    level.addGameObject(walker);
    level.step(2);
    EXPECT_TRUE(walker.graphics().isVisible());
    EXPECT_TRUE(walker.coordination().isStickOnGround());

    auto& lamp = level.create<level::SimpleGameObject>(level, 50, 20, &level.plane);
    // `boot` starts the lamp without putting it on the level's list. It cannot be started a second
    // time, neither by `boot` nor by `addGameObject`, and the steps do not update it: its
    // coordination moves to 60 while its graphics stay at 50.
    lamp.boot();
    EXPECT_THROW(lamp.boot(), std::logic_error);
    EXPECT_THROW(level.addGameObject(lamp), std::logic_error);
    level.step();
    lamp.coordination().moveTo(60, 20);
    level.step();
    EXPECT_EQ(lamp.graphics().x(), 50);
}

TEST(Coordinator, StandsForItsTargetAndSwitchesItsGroup)
{
    TestLevel level(FLAT);
    struct Group : level::BaseCoordinator {
        void reactToInteraction(const space::Contact& contact) override
        {
            ++contacts;
            // Counting alone would swallow the contact. The base class hands it on to the target,
            // which needs it to stand on the ground.
            BaseCoordinator::reactToInteraction(contact);
        }
        int contacts = 0;
    };
    auto& group = level.addGameObject(level.create<Group>());
    auto& target = level.addGameObject(level.create<TestWalker>(level, base::Point { 100, 64 }));
    auto& member = group.addGameObject(level.create<TestWalker>(level, base::Point { 300, 64 }, 4));
    group.setTarget(target);
    level.step(5);
    EXPECT_GT(group.contacts, 0);
    EXPECT_TRUE(target.coordination().isStickOnGround()) << "the target reacts through the group";
    // Five steps at a speed of 4 take the member from 300 to 320.
    EXPECT_EQ(member.coordination().x(), 320);
    EXPECT_THROW(group.setTarget(member), std::logic_error);

    // This reaches both kinds of objects: the member stops at 320, and the target is hidden
    // although it is registered with the level and not with the group.
    group.setActivated(false);
    level.step(5);
    EXPECT_EQ(member.coordination().x(), 320);
    EXPECT_FALSE(target.graphics().isVisible());
}

using Window = level::SpawnPointManager;

TEST(SpawnWindow, WakesWhatIsNearAndBringsBackWhatIsGone)
{
    TestLevel level(FLAT);
    space::BaseCoordination player(100, 64);
    // The window reaches 400 to the left and right of the player and 200 up and down. With the
    // player at 100 it ends at x 500, which takes in 450 but not 900.
    level::SpawnPointManager2D window(level.timer(), Window::Mode::horizontal, player, { 400, 400 }, { 200, 200 }, 5);
    const auto add = [&](double x, int maxSpawn) -> TestWalker& {
        auto& walker = level.addGameObject(level.create<TestWalker>(level, base::Point { x, 64 }));
        window.addSpawnPoint(std::make_shared<level::CoordinationSpawnPoint>([&walker] { return &walker; }, maxSpawn));
        return walker;
    };
    auto& near = add(450, level::BaseSpawnPoint::INFINITY_RESPAWN);
    auto& mortal = add(450, 1);
    auto& far = add(900, level::BaseSpawnPoint::INFINITY_RESPAWN);
    auto& asleep = add(900, 1);
    auto& wide = level.addGameObject(level.create<TestWalker>(level, base::Point { 1500, 64 }));
    const auto area = std::make_shared<level::StaticSpawnPoint>(wide, base::Point { 480, 0 });
    // The walker itself stands at 1500, far outside the window. It is the area that wakes it,
    // because its left edge at 480 lies within the 500.
    area->spreadWithinRect({ 480, 0, 1000, 64 });
    window.addSpawnPoint(area);
    asleep.setActivated(false); // the window must not wake this one
    // The level's step drives the window. Without this line, moving the player would change
    // nothing.
    level.addPreCycle(window);
    level.step(5);
    EXPECT_TRUE(near.isActivated());
    EXPECT_TRUE(wide.isActivated());
    EXPECT_FALSE(far.isActivated());

    near.dispose();
    mortal.dispose();
    // The place at 450 is still within reach, so the near walker does not come back yet.
    level.step(5);
    EXPECT_FALSE(near.isActivated());
    // From 900 the window covers 500 to 1300. The far walker wakes, and the place at 450 is out of
    // reach by 50.
    player.moveTo(900, 64);
    level.step(5);
    EXPECT_TRUE(far.isActivated());
    EXPECT_FALSE(asleep.isActivated());
    EXPECT_FALSE(near.isActivated()) << "it lives again, but waits until the window reaches its place";
    player.moveTo(1400, 64);
    level.step(5);
    EXPECT_FALSE(near.isDisposed());
    // From 500 the place at 450 is within reach again. The near walker returns because its lives
    // are unlimited; the mortal one had a single life.
    player.moveTo(500, 64);
    level.step(5);
    EXPECT_TRUE(near.isActivated());
    EXPECT_FALSE(mortal.isActivated());
    // The distance in x still fits, but in y the player is now 336 away from the walkers' place at
    // 64, more than the 200 allowed.
    player.moveTo(500, 400);
    level.step(5);
    EXPECT_FALSE(near.isActivated());
}

TEST(SpawnWindow, FindsAnObjectInEachOfItsPlaces)
{
    TestLevel level(FLAT);
    space::BaseCoordination player(100, 64);
    level::SpawnPointManager2D window(level.timer(), Window::Mode::horizontal, player, { 100, 100 }, { 100, 100 });
    auto& gate = level.addGameObject(level.create<TestWalker>(level, base::Point { 600, 64 }));
    const auto point = std::make_shared<level::StaticSpawnPoint>(gate, base::Point { 600, 64 });
    // The dummy is a second place for the same gate, 64 wide and 64 high. The gate is awake when
    // either place is within reach.
    point->addDummy({ 1200, 300, 64, 64 });
    window.addSpawnPoint(point);
    level.addPreCycle(window);
    // The window reaches 100 each way. At (1200, 64) x fits the dummy, but y is 236 short of its
    // top at 300. At (1300, 250) the dummy's right edge at 1264 is 36 away and its top 50, so both
    // fit.
    const std::pair<base::Point, bool> cases[] = { { { 100, 64 }, false }, { { 600, 64 }, true }, { { 1200, 64 }, false }, { { 1300, 250 }, true } };
    for (const auto& [place, isAwake] : cases) {
        player.moveTo(place.x, place.y);
        level.step();
        EXPECT_EQ(gate.isActivated(), isAwake) << place.x;
    }
}

TEST(SpawnWindow, LeavesAwakeWhomSomebodyHasWokenBeforeItCame)
{
    TestLevel level(FLAT);
    space::BaseCoordination player(100, 64);
    Window window(level.timer(), Window::Mode::horizontal, player, { 400, 400 }, 5);
    auto& ambusher = level.addGameObject(level.create<TestWalker>(level, base::Point { 900, 64 }));
    ambusher.setActivated(false);
    window.addSpawnPoint(std::make_shared<level::CoordinationSpawnPoint>([&ambusher] { return &ambusher; }));
    level.addPreCycle(window);
    level.step(5);
    // The ambusher is woken at 900 while the window still ends at 500. When the window arrives, it
    // finds the walker awake and has to leave it so.
    ambusher.setActivated(true);
    player.moveTo(900, 64);
    level.step(10);
    EXPECT_TRUE(ambusher.isActivated());
}

TEST(SpawnPoint, LetsGoOfAnObjectThatOutlivesItOrHasAnotherOwner)
{
    TestLevel level(FLAT);
    using Point = level::BaseSpawnPoint;
    std::vector<TestWalker*> made;
    // Records each walker, so `made.back()` is the latest one and a change of it shows that a
    // spawn point has made another. `emplace_back` returns the new element, which is the pointer
    // the spawn point needs.
    const auto make = [&] { return made.emplace_back(&level.addGameObject(level.create<TestWalker>(level, base::Point { 100, 64 }))); };
    auto passing = std::make_unique<Point>(make, base::Point { 100, 64 }, Point::INFINITY_RESPAWN);
    // The point goes first and its walker is disposed afterwards, so the walker must not call back
    // into the destroyed point.
    passing.reset();
    made.back()->dispose();
    level.step(2);
    EXPECT_EQ(made.back()->registry(), nullptr);

    // With a single life the point is completed once the gem is gone, and it makes no other. With
    // unlimited lives it lets go of the gem and makes a new walker in `perform`.
    for (const int maxSpawn : { 1, Point::INFINITY_RESPAWN }) {
        Point point(make, { 100, 64 }, maxSpawn);
        // Refers to the walker and not to the vector's slot, so it stays valid when `make`
        // appends.
        TestWalker& gem = *made.back();
        gem.setRecycle(level.pool());
        gem.dispose();
        level.step(2);
        // From here on the gem belongs to whoever asked the pool for it. The checks below mean
        // nothing unless the pool really hands it out, hence the assertion.
        ASSERT_EQ(level.pool().reuseItem<TestWalker>(), &gem);
        point.setActivated(false);
        EXPECT_TRUE(gem.isActivated()) << "somebody else has it now";
        EXPECT_EQ(point.isCompleted(), maxSpawn == 1);
        if (point.isConditionValid())
            point.perform();
        EXPECT_EQ(point.currentObject(), maxSpawn == 1 ? nullptr : made.back());
        EXPECT_EQ(made.back() == &gem, maxSpawn == 1);
    }
}

TEST(SpawnPoint, MakesItsObjectAndBringsItBackAsOftenAsItMay)
{
    TestLevel level(FLAT);
    space::BaseCoordination player(64, 100);
    Window window(level.timer(), Window::Mode::vertical, player, { 100, 300 }, 87);
    window.longestWay = 200;
    level.addPreCycle(window);
    int made = 0;
    const auto make = [&] {
        ++made;
        return &level.addGameObject(level.create<TestWalker>(level, base::Point { 300, 64 }));
    };
    using Point = level::BaseSpawnPoint;
    // This point allows two lives and, with `PreSpawn::no`, makes nothing when it is constructed.
    // The next one allows no life at all, so its walker is never made.
    const auto point = std::make_shared<Point>(make, base::Point { 300, 350 }, 2, Point::PreSpawn::no);
    const auto never = std::make_shared<Point>(make, base::Point { 300, 900 }, 0);
    window.addSpawnPoints({ point, never });
    // Moves the player and lets the window look once. With reaches of 100 and 300, the place at
    // 350 is in view from 400, but not from 700 or 1000.
    const auto lookFrom = [&](double y) {
        player.moveTo(64, y);
        level.step();
    };
    lookFrom(400);
    EXPECT_EQ(point->currentObject(), nullptr) << "it is made later, when nobody can see it appear";
    // While switched off, the point misses its chance at 700, where its place is out of view.
    // Switched on again, it takes the one at 1000.
    point->switchOff();
    lookFrom(700);
    EXPECT_EQ(made, 0);
    point->switchOn();
    lookFrom(1000);
    EXPECT_EQ(made, 1);
    EXPECT_FALSE(point->currentObject()->isActivated());
    lookFrom(400);
    EXPECT_TRUE(point->currentObject()->isActivated());
    // The first disposal leaves one life: at 700, out of view, the walker is reset, and at 400 it
    // wakes. The second uses up the last life, so the walker stays disposed. `made` remains 1
    // because the same walker comes back.
    for (const bool isLast : { false, true }) {
        point->currentObject()->dispose();
        EXPECT_EQ(point->isCompleted(), isLast);
        lookFrom(700);
        EXPECT_EQ(point->currentObject()->isDisposed(), isLast);
        lookFrom(400);
    }
    EXPECT_EQ(made, 1);
    EXPECT_EQ(never->currentObject(), nullptr);
    // This kind of point is told no place and has to take it from the object, so it refuses a
    // group.
    EXPECT_THROW(level::CoordinationSpawnPoint([&] { return &level.create<level::BaseCoordinator>(); }), std::logic_error);
}

TEST(Triggers, RunWaveAfterWaveAndSequencesInTime)
{
    TestLevel level(FLAT);
    cycle::WaveTrigger waves(level.gameObjects());
    std::vector<TestWalker*> enemies;
    // The first `perform` wakes wave 0 together with both enemies of wave 1. Wave 2 follows when
    // these two are gone, while the enemy of wave 0 may live on: "1110", "1010", then "1001".
    for (int wave : { 0, 1, 1, 2 }) {
        enemies.push_back(&level.addGameObject(level.create<TestWalker>(level, base::Point { 100, 64 })));
        waves.addWave(wave, *enemies.back());
    }
    const auto active = [&] {
        std::string text;
        for (const TestWalker* enemy : enemies)
            text += enemy->isActivated() ? '1' : '0';
        return text;
    };
    const auto next = [&] {
        if (waves.isDue())
            waves.perform();
        return active();
    };
    EXPECT_EQ(active(), "0000");
    EXPECT_EQ(next(), "1110");
    enemies[1]->dispose();
    EXPECT_EQ(next(), "1010");
    enemies[2]->dispose();
    EXPECT_EQ(next(), "1001");
    enemies[3]->dispose();
    level.step();
    next();
    next();
    EXPECT_TRUE(waves.isCompleted());
    EXPECT_FALSE(waves.isTriggered());
    // The trigger starts over with disposed enemies too. They had left the level's list in the
    // step above, so the wave has to register them again.
    waves.reset();
    EXPECT_EQ(active(), "0000");
    EXPECT_EQ(next(), "1110");
    EXPECT_TRUE(level.gameObjects().isRegistered(*enemies[2]));

    trace.clear();
    cycle::SequenceTrigger sequence([] { trace += '!'; });
    for (char name : { 'a', 'b' })
        sequence.addFunction([name] { trace += name; });
    // A step lasts 0.02 seconds. 'a' falls in the fifth step, counting the one with '!', which
    // makes up the 0.1 seconds, and 'b' two steps or 0.04 seconds later. Three steps after 'b' the
    // loop begins again with '!'.
    sequence.setTimeline(0.1, 0.04, cycle::SequenceTrigger::Loop::again);
    for (int step = 0; step < 20; ++step) {
        if (sequence.isDue())
            sequence.perform();
        level.step();
        trace += '.';
    }
    EXPECT_EQ(trace, "!....a..b...!....a..b...!..");
}

class Emitter : public testing::Test {
protected:
    /// An emitter with this setting makes 0.8 particles per step for 5 steps. Each particle flies for 10 steps.
    level::ParticleSetting makeSetting() const
    {
        level::ParticleSetting setting;
        setting.setCreateParticleFunc(level::PoolImage::buildImageFunc(nullptr))
            .setDuration(0.1, 0.2, 40)
            .decayParticleAt({ { Property::x, 100 } })
            .setEase(tween::linear);
        return setting;
    }
    level::ParticleEmitter& add(level::ParticleSetting& setting)
    {
        auto& emitter = level.create<level::ParticleEmitter>(level, 10, 20, &level.plane);
        // The emitter goes on reading the caller's object, so a test can still change `setting`
        // after this call.
        emitter.setSetting(setting);
        return emitter;
    }
    static auto visible(level::ParticleEmitter& emitter)
    {
        return std::ranges::count_if(emitter.graphics().children(), [](const auto& child) { return child->isVisible(); });
    }

    using Property = display::Property;
    TestLevel level { FLAT };
};

TEST_F(Emitter, SpraysAtItsRateAndLeaves)
{
    level::ParticleSetting setting = makeSetting();
    auto& emitter = add(setting);
    // Makes the emitter wait for five steps. The particles then appear in steps 6 to 10, 5 * 0.8 =
    // 4 of them.
    emitter.delayDuration = 0.1;
    level.addGameObject(emitter);
    level.step(5);
    EXPECT_EQ(visible(emitter), 0);
    level.step(5);
    EXPECT_EQ(visible(emitter), 4);
    level.step(5);
    EXPECT_EQ(visible(emitter), 4);
    // The first whole particle is born in the second emitting step, when 2 * 0.8 = 1.6 exceeds 1.
    // That is step 7, so at step 15 it has flown 8 of its 10 steps: 100 * 0.8 = 80, measured from
    // the emitter.
    EXPECT_NEAR(emitter.graphics().childAt(0).x(), 80, 1e-9);
    // Kept only to compare addresses: the particle is given back when its flight ends, and the
    // next emitter has to reuse it.
    const auto* const first = &emitter.graphics().childAt(0);
    // The last particle was born in step 10 and is over by step 20. Only then is the emitter
    // complete, and it disposes itself.
    level.step(6);
    EXPECT_TRUE(emitter.isDisposed());
    EXPECT_EQ(emitter.graphics().numChildren(), 0u);

    auto& other = add(setting);
    other.disposeOnComplete = false;
    setting.setDuration(0.01, 0.02, 200); // the emitter reads this when `addGameObject` initialises it
    level.addGameObject(other);
    level.step();
    // The duration of 0.01 seconds is shorter than a step, yet the step emits at the full rate:
    // 200 * 0.02 = 4.
    EXPECT_EQ(visible(other), 4);
    EXPECT_TRUE(std::ranges::any_of(other.graphics().children(), [first](const auto& child) { return child.get() == first; }));
    level.step(10);
    EXPECT_FALSE(other.isDisposed());
    EXPECT_EQ(visible(other), 0);
}

TEST_F(Emitter, DrawsTheLookOfEachParticle)
{
    level::ParticleSetting setting = makeSetting();
    setting.setBornInArea(51, 50, 100).setBornProperties({ { Property::alpha, 1 } }, { { Property::rotation, 10 } });
    // The expected start is the far corner of the area: x is 100 + 51 / 2 = 125 in whole numbers
    // and y is 50 / 2 = 25. An alpha of 1 is held as 0.99, and the rotation is missing because it
    // was given only as a variation.
    EXPECT_EQ(setting.tweenFrom(), (level::TweenVars { { Property::x, 125 }, { Property::y, 25 }, { Property::alpha, 0.99 } }));
    setting.decayParticleStatic();
    auto& emitter = add(setting);
    emitter.cacheVariateSource(1);
    level.addGameObject(emitter);
    level.step(10);
    ASSERT_EQ(visible(emitter), 4);
    const display::Node& particle = emitter.graphics().childAt(0);
    // The random share is taken off the start value, so x lies above 125 - 51 = 74 and the
    // rotation between -10 and 0. The particles do not move, so this is still the place of birth.
    EXPECT_TRUE(particle.x() > 74 && particle.x() <= 125) << particle.x();
    EXPECT_TRUE(particle.rotation() > -10 && particle.rotation() < 0) << particle.rotation();
    EXPECT_EQ(particle.alpha(), 0.99);
    EXPECT_EQ(emitter.graphics().childAt(3).x(), particle.x()) << "all share the one random look prepared above";
}

TEST_F(Emitter, LeavesParticlesOfOtherClassesToTweens)
{
    level::ParticleSetting setting = makeSetting();
    int made = 0, used = 0;
    // The argument is a used quad if there is one, else null. Throwing on a used one makes the
    // emitter call again with null, and the message counts how often that happened.
    setting.setCreateParticleFunc<display::Quad>([&](std::shared_ptr<display::Quad> quad) {
        if (quad)
            throw std::runtime_error("a used one is " + std::to_string(++used));
        return ++made, level::ParticleEmitter::buildFireFunc()({});
    });
    auto& emitter = add(setting);
    emitter.isBornOutside = true;
    level.addGameObject(emitter);
    // Counted after the emitter has joined the plane, so that the difference consists of particles
    // alone.
    const std::size_t before = level.plane.numChildren();
    level.step(2);
    ASSERT_EQ(level.plane.numChildren(), before + 1) << "on the plane itself";
    const display::Node& particle = *level.plane.children().back();
    EXPECT_EQ(particle.x(), 10);
    // A particle born outside keeps its course when the emitter moves: it started at 10 and after
    // five of ten steps is at 60, not near 500.
    emitter.coordination().moveTo(500, 20);
    level.step(5);
    EXPECT_NEAR(particle.x(), 10 + 100 * 0.5, 1e-9);
    level.step(20);
    EXPECT_EQ(level.plane.numChildren(), before);
    EXPECT_EQ(made, 4);
    ExpectedErrors errors;
    // The first life has left four used quads. Each of the four births in the second life
    // therefore throws once and then makes a fresh quad, which brings `made` from 4 to 8.
    emitter.reset();
    level.addGameObject(emitter);
    level.step(5);
    EXPECT_EQ(used, 4) << "the function was first called with a used particle; it threw, so it was called again without one";
    EXPECT_EQ(errors.count(), 4);
    EXPECT_EQ(made, 8);
}

TEST_F(Emitter, TakesItsParticlesAlongWhenTheirMakerDisposesIt)
{
    level::ParticleSetting setting = makeSetting();
    auto& emitter = add(setting);
    int made = 0;
    // The rate is 100 * 0.02 = 2 per step, so the third particle is made in the second step. The
    // emitter is disposed in the middle of that birth, and the particle just returned must not
    // stay on the plane either.
    setting.setDuration(1, 0.2, 100).setCreateParticleFunc<level::PoolImage>([&](const auto&) {
        if (++made == 3)
            emitter.dispose();
        return level::PoolImage::popPoolImage(nullptr);
    });
    emitter.isBornOutside = true;
    level.addGameObject(emitter);
    const std::size_t before = level.plane.numChildren();
    level.step();
    EXPECT_EQ(level.plane.numChildren(), before + 2);
    level.step(2);
    EXPECT_EQ(made, 3);
    EXPECT_EQ(level.plane.numChildren(), before) << "none hangs in the air";

    emitter.reset();
    // This comes after `reset`, which has already taken over the old values. The next step makes 2
    // particles and not 1000 * 0.02 = 20, so `made` goes from 3 to 5.
    setting.setDuration(1, 0.2, 1000);
    level.addGameObject(emitter);
    level.step();
    EXPECT_EQ(made, 5) << "a changed duration or density takes effect only with the next reset";
}

TEST(GameClip, PlaysWhileItIsActivated)
{
    const std::vector<std::shared_ptr<const display::Texture>> textures(4);
    tween::Juggler juggler;
    level::GameClip clip(textures, 10, &juggler);
    // At 10 frames per second 0.21 seconds are two whole frames. The extra 0.01 keeps the result
    // clear of rounding at the frame's edge.
    juggler.advanceTime(0.21);
    EXPECT_EQ(clip.currentFrame(), 2u);
    clip.setActivated(false);
    juggler.advanceTime(0.1);
    EXPECT_EQ(clip.currentFrame(), 2u);
    clip.setActivated(true);
    juggler.advanceTime(0.1);
    EXPECT_EQ(clip.currentFrame(), 3u);
    clip.setActivated(false);
    // Switched off and on at its last frame, the clip starts over, whereas above it went on from
    // frame 2.
    clip.setActivated(true);
    EXPECT_EQ(clip.currentFrame(), 0u);
    // Reversing mirrors the position within the four frames: 0 becomes 3.
    clip.reverseFrame();
    EXPECT_EQ(clip.currentFrame(), 3u);
    // Frame 3 does not exist among two pictures, so the clip has to move to one that does.
    clip.replaceTextures({ nullptr, nullptr });
    EXPECT_EQ(clip.currentFrame(), 1u);
    clip.setLoop(false);
    juggler.advanceTime(1);
    clip.replaceTextures({ nullptr, nullptr });
    EXPECT_TRUE(clip.isComplete()) << "a clip that is over stays so with other pictures";

    level::GameClip held(textures, 10, nullptr, level::GameClip::Default::off);
    // Started with `Default::off`, the clip ignores the time until it is activated.
    held.advanceTime(0.1);
    EXPECT_EQ(held.currentFrame(), 0u);
    held.setActivated(true);
    held.advanceTime(0.1);
    EXPECT_EQ(held.currentFrame(), 1u) << "without a juggler, its owner advances it";
}

TEST(BaseGameObject, ShowsAndSwitchesAllItsCollections)
{
    TestLevel level(FLAT);
    space::BasePlane& front = level.screen().addPlane(std::make_shared<space::BasePlane>());
    const auto place = std::make_shared<space::BaseCoordination>(30, 40);
    auto& object = level.create<level::BaseGameObject>(place);
    auto& body = object.addFrameCollection(std::make_shared<space::FrameCollection2D>(place.get()), &level.plane);
    auto& shine = object.addFrameCollection(std::make_shared<space::FrameCollection2D>(place.get()), &front);
    auto& sensor = object.addColliderCollection(std::make_shared<space::ColliderCollection2D>(place.get()), &level.collision);
    auto& secret = object.addFrameCollection(std::make_shared<space::FrameCollection2D>(place.get()), &level.plane);
    // Switched off before `addGameObject`, so the object takes this as the collection's initial
    // state and restores it in later lives.
    secret.setActivated(false);
    level.addGameObject(object);
    place->moveBy(5);
    level.step();
    EXPECT_EQ(body.x(), 35);
    EXPECT_EQ(shine.x(), 35);
    EXPECT_EQ(shine.displayAt(), &front);
    EXPECT_EQ(sensor.owner(), &object);
    object.setActivated(false);
    EXPECT_FALSE(body.isVisible() || shine.isVisible() || sensor.isActivated() || secret.isVisible());
    object.dispose();
    object.reset();
    EXPECT_TRUE(body.isVisible() && shine.isVisible() && sensor.isActivated());
    EXPECT_FALSE(secret.isVisible()) << "it was switched off when its first life began";
    object.setActivated(false);
    // A collection added while the object is switched off takes over that state and is hidden from
    // the start.
    EXPECT_FALSE(object.addFrameCollection(std::make_shared<space::FrameCollection2D>(place.get()), &level.plane).isVisible());

    std::string log;
    const auto went = shine.removedFromStage.connect([&] { log += "shine "; });
    const auto wentToo = body.removedFromStage.connect([&] { log += "body "; });
    // Only the body lets its events through. The shine keeps its default, which holds back the
    // signal, so the log below has a single entry.
    body.preventDispatcher = space::PreventDispatcher(space::PreventDispatcher::ALLOW_ALL_EVENTS);
    display::Stage stage(640, 360);
    stage.addChild(level.sharedScreen());
    stage.removeChildren();
    EXPECT_EQ(log, "body ");

    auto& signal = level.addGameObject(level.create<level::BaseGameObject>()); // an object without a place
    level.step();
    EXPECT_TRUE(signal.isInited() && signal.children().empty());
}

TEST(StaticGameObject, IsUpdatedOnceInEachLifeAndLeavesItsList)
{
    TestLevel level(FLAT);
    Mark mark('x'), after('y');
    auto& lamp = level.create<level::StaticGameObject>(level, 50, 20, &level.plane);
    const auto oil = std::make_shared<int>(1);
    // The object shares ownership of the oil, which the count of 2 shows.
    lamp.addDestroyable(oil);
    EXPECT_EQ(oil.use_count(), 2);
    EXPECT_TRUE(lamp.addFrameCollection(std::make_shared<space::FrameCollection2D>()).updateOnceOnly());
    lamp.addPreCycle(mark);
    lamp.autoUnregister = true;
    level.addGameObject(lamp);
    // Registered behind the lamp, so it is next in line when the lamp leaves the list during the
    // first step. The removal must not make the loop skip it: x and y run in step one, y alone in
    // step two.
    level.gameObjects().registerCycle(after);
    trace.clear();
    level.step(2);
    EXPECT_EQ(trace, "xyy") << "nobody misses his turn when somebody leaves";
    EXPECT_EQ(lamp.registry(), nullptr);
    EXPECT_EQ(lamp.graphics().x(), 50);
    EXPECT_FALSE(lamp.update());
    // The single update of a life is used up, hence the false above; a new life grants another.
    lamp.reset();
    EXPECT_TRUE(lamp.update());
}

TEST(Coordinator, HandsOnItsMembersAndItsBin)
{
    TestLevel level(FLAT);
    auto& group = level.addGameObject(level.create<level::BaseCoordinator>());
    auto& walker = level.addGameObject(level.create<TestWalker>(level, base::Point { 100, 64 }));
    group.setRecycle(level.pool());
    // Moves the walker from the level's list to the group's. The walker has no bin of its own, so
    // after its disposal it lands in the pool that was set on the group.
    level.redirectGameObject(walker, group);
    EXPECT_EQ(walker.registry(), &group);
    walker.dispose();
    level.step(2);
    EXPECT_EQ(level.pool().reuseItem<TestWalker>(), &walker);
}

TEST(GameScreen, LetsPlanesComeAndGo)
{
    TestLevel level(FLAT);
    level::BaseGameScreen& screen = level.screen();
    const auto count = screen.planeList().size();
    const auto plane = std::make_shared<space::BasePlane>();
    screen.addPlane(plane);
    screen.addPlane(std::make_shared<space::BasePlane>());
    // Adding a plane again moves it to the top and does not list it twice, so the count grows by
    // two and not by three.
    screen.addPlane(plane);
    EXPECT_EQ(screen.planeList().size(), count + 2);
    EXPECT_EQ(screen.planeList().back(), plane.get()) << "on top again";
    level.step();
    EXPECT_TRUE(plane->isInited());

    level::BaseGameScreen other(640, 360);
    // A plane is shown in one screen at a time, so adding it here takes it away from the first
    // one.
    other.addPlane(plane);
    EXPECT_EQ(plane->showIn(), &other);
    EXPECT_EQ(plane->parent(), &other);
    EXPECT_EQ(screen.planeList().size(), count + 1);
    screen.removePlane(*plane); // also removes it from another screen
    EXPECT_TRUE(other.planeList().empty());
    EXPECT_EQ(plane->showIn(), nullptr);

    screen.addPlane(plane);
    plane->dispose();
    level.step();
    EXPECT_EQ(plane->parent(), nullptr);
    EXPECT_EQ(screen.gameScript(), &level);
    TestLevel next(FLAT);
    EXPECT_THROW(screen.setGameScript(&next), std::logic_error);
    EXPECT_TRUE(level.isPaused());
    // A scale of -1 turns the picture to the left of its origin. Moving the origin by 640 brings
    // it back into view: what was at 100 now shows at 540.
    screen.setInvertX(true);
    EXPECT_EQ(screen.x(), 640);
    EXPECT_EQ(screen.scaleX(), -1);
}
