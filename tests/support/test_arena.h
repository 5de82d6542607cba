#pragma once

#include "actors/player.h"
#include "actors/shield_marks.h"
#include "ai/behavior_tree.h"
#include "ai/terrain_path.h"
#include "catalog/random.h"
#include "keys/key_recorder.h"
#include "profile/player_set.h"
#include "profile/set_names.h"
#include "support/test_level.h"

#include <map>
#include <string>

/// A test level in which the game's objects live. 'K' is where the knight stands, in his first outfit. What objects ask it
/// to make is counted by name; shots and effects do nothing by themselves.
class TestArena : public TestLevel, public rules::ILevel {
public:
    static constexpr std::uint32_t LEFT = 37;
    static constexpr std::uint32_t JUMP = 38;
    static constexpr std::uint32_t RIGHT = 39;
    static constexpr std::uint32_t DOWN = 68;
    static constexpr std::uint32_t ATTACK = 70;

    enum class Mode {
        normal,
        rush
    };

    explicit TestArena(const std::vector<std::string>& rows, Mode mode = Mode::normal)
        : TestLevel(rows)
        , isRush_(mode == Mode::rush)
        , height_(TILE * double(rows.size()))
    {
        catalog::RNG() = base::XORShiftStar32(1);
        base::seedUniformRandom(1);
        ai::BehaviorTree::resetPhases();
        for (space::BasePlane** place :
            { &planes_.passiveObject, &planes_.player, &planes_.groundEnemies, &planes_.flyingEnemies, &planes_.effects, &planes_.hazard })
            *place = &plane;
        planes_.ground = &ground;
        planes_.collision = &collision;
        path_.buildConnections(int(rows.front().size()), int(rows.size()), TILE, TILE, tiles);
        addCompleteCycle(recorder_);
        for (const std::string& row : rows) {
            if (row.find('K') == std::string::npos)
                continue;
            player = &add<actors::Player>(at('K').x, at('K').y);
            player->equipSet(profile::PlayerSet(profile::FREEDOM));
            step(10); // until he stands
        }
    }

    /// Makes an object and lets it live here.
    template <class Object, class... Arguments>
    Object& add(Arguments&&... arguments)
    {
        Object& object = create<Object>(static_cast<rules::ILevel&>(*this), std::forward<Arguments>(arguments)...);
        registerGameObject(object);
        return object;
    }

    void seconds(double value) { step(int(value / 0.02 + 0.5)); }

    void hold(std::uint32_t key) { recorder_.keyDown(key); }
    void release(std::uint32_t key) { recorder_.keyUp(key); }
    void press(std::uint32_t key, int steps = 1)
    {
        hold(key);
        step(steps);
        release(key);
    }

    actors::Player* player = nullptr;
    /// How many of each were made, and how often something else was asked for.
    std::map<std::string, int> made;
    double coins = 0;
    double keysOwned = 0;

    level::Script& script() override { return *this; }
    const rules::Planes& planes() const override { return planes_; }
    const rules::KeyBindings& keys() const override { return keys_; }
    keys::KeyRecorder& recorder() override { return recorder_; }
    ai::TerrainPath& path() override { return path_; }
    std::uint32_t level() const override { return 1; }
    bool isRushMode() const override { return isRush_; }
    bool isAllStoneOrc() const override { return false; }
    double lowerEdge() const override { return height_; }
    rules::IKnight* knight() override { return player && !player->isDisposed() ? player : nullptr; }
    actors::BaseObject* currentBoss() override { return nullptr; }

    void purchaseCoins(double amount) override { coins += amount; }
    bool spendCoins(std::uint32_t) override { return false; }
    void purchaseKeys(double amount) override { keysOwned += amount; }
    bool spendKey() override { return false; }
    bool hasKey() const override { return keysOwned > 0; }
    bool collectStar() override { return count("star") <= 3; }
    void activeTicket() override { hasTicket_ = true; }
    bool hasTicket() const override { return hasTicket_; }
    bool hasTicket(double, double) const override { return hasTicket_; }
    bool spendTicket() override { return hasTicket_; }
    void reduceTimer(double) override { count("reduceTimer"); }
    void pauseTimer() override { count("pauseTimer"); }
    void resumeTimer() override { count("resumeTimer"); }
    void resetTimer() override { count("resetTimer"); }
    void showCombo() override { count("combo"); }
    void hideComboValue() override { }
    void showCompleteGame() override { count("complete"); }
    void showFailGame() override { count("fail"); }
    void showHP(values::NumericProperty&) override { }
    void revealLocation(double, double, rules::MapMark) override { }
    void focusCameraImmediately() override { }
    void shakeScreen(tween::Timeline&, int, double, double) override { count("shake"); }
    void flashScreen(std::uint32_t, double) override { count("flash"); }
    void showAddCoinUIAnimation(double, double) override { }
    void showAddKeyUIAnimation(double, double) override { }
    void showAddStarUIAnimation(double, double) override { }
    void showAddHPUIAnimation(double, double) override { }

    actors::BaseObject* createGroundEnemy(double x, double y, std::string_view setName) override
    {
        return &shot(std::string(setName), x, y);
    }
    void createHP(double, double) override { count("heart"); }
    double getDropA(double) const override { return 0; }
    double getDropB(double) const override { return 0; }
    void createGroundCoinWith(CoinSize, double, double, SpawnSound) override { count("coin"); }
    actors::BaseObject& createArrow(double x, double y) override { return shot("arrow", x, y); }
    void createAcid(double x, double y, bool) override { shot("acid", x, y); }
    void createFireBullet(double x, double y, bool, double, double) override { shot("fire bullet", x, y); }
    actors::BaseObject& createPickaxeBullet(double x, double y) override { return shot("pickaxe", x, y); }
    void createRotatingReaper(double x, double y, int, int) override { shot("reaper", x, y); }
    void createScream(double x, double y, bool) override { shot("scream", x, y); }
    actors::BaseObject& createBomb(double x, double y, double, double, double) override { return shot("bomb", x, y); }
    actors::BaseObject& createFireball(double x, double y, double, double, double) override { return shot("fireball", x, y); }
    actors::BaseObject& createPickaxeProjectile(double x, double y, double, double, double) override { return shot("pickaxe", x, y); }
    actors::BaseObject& createPoisonPortion(double x, double y, double, double, double) override { return shot("poison", x, y); }
    void createRock(double x, double y, double, double, double) override { shot("rock", x, y); }
    bool hasTooManyBombs() const override { return false; }
    void removeBomb() override { }
    void createFire(double x, double y, std::uint32_t, space::IGameObject*) override { shot("fire", x, y); }
    void createIce(double x, double y, std::uint32_t, space::IGameObject*) override { shot("ice", x, y); }
    void createLargeExplosion(double x, double y) override { effect("large explosion", x, y); }
    void createSmallExplosion(double x, double y) override { effect("small explosion", x, y); }
    void createPoisonCloud(double x, double y) override { effect("poison cloud", x, y); }
    void createReaperGround(double x, double y) override { effect("ground reaper", x, y); }
    actors::BaseAnimatedObject& createWhiteCloud(double x, double y) override { return effect("white cloud", x, y); }
    void createAir(double, double, std::uint32_t, double, double) override { count("air"); }
    void createRunAir(double, double, bool, std::uint32_t) override { count("run air"); }
    void createBoostAir(double, double, bool) override { count("boost air"); }
    void createJumpEffect(double, double) override { count("jump"); }
    void createHeadJumpEffect(double, double) override { count("head jump"); }
    void createBulletHitObject(double, double) override { count("bullet hit"); }
    actors::BaseAnimatedObject& createHitObject(double, double x, double y) override { return effect("hit", x, y); }
    actors::BaseAnimatedObject& createGainEffect(double x, double y, double) override { return effect("gain", x, y); }
    actors::DefenceObject& createDefenceObject(space::BaseCoordination& owner) override
    {
        return mark<actors::DefenceObject>("defence", owner);
    }
    actors::BreakDefenceObject& createBreakDefenceObject(space::BaseCoordination& owner) override
    {
        return mark<actors::BreakDefenceObject>("broken defence", owner);
    }
    void createEmitter(double, double, Particles) override { count("particles"); }
    void createEmitter(double, double, const level::ParticleSetting&, space::BasePlane*) override { count("particles"); }

private:
    class Effect : public actors::BaseAnimatedObject {
    public:
        Effect(rules::ILevel& level, double x, double y)
            : BaseAnimatedObject(level, x, y, {}, nullptr)
        {
        }
    };
    class Shot : public actors::BaseObject {
    public:
        Shot(rules::ILevel& level, double x, double y)
            : BaseObject(level, x, y, {}, nullptr)
        {
        }
    };

    int count(const std::string& name) { return ++made[name]; }
    actors::BaseAnimatedObject& effect(const std::string& name, double x, double y)
    {
        count(name);
        Effect& made = add<Effect>(x, y);
        tween::delayedCall(0.5, [&made] { made.dispose(); }).keep();
        return made;
    }
    actors::BaseObject& shot(const std::string& name, double x, double y)
    {
        count(name);
        return add<Shot>(x, y);
    }
    template <class Mark>
    Mark& mark(const std::string& name, space::BaseCoordination& owner)
    {
        count(name);
        Mark& mark = add<Mark>();
        mark.follow(owner);
        return mark;
    }

    bool isRush_;
    double height_;
    bool hasTicket_ = false;
    rules::Planes planes_;
    rules::KeyBindings keys_ { LEFT, RIGHT, DOWN, JUMP, ATTACK };
    keys::KeyRecorder recorder_;
    ai::TerrainPath path_;
};
