#pragma once

#include "actors/orc.h"
#include "actors/player.h"
#include "actors/shield_marks.h"
#include "ai/behavior_tree.h"
#include "ai/terrain_path.h"
#include "catalog/random.h"
#include "keys/base_controller.h"
#include "keys/key_recorder.h"
#include "profile/player_set.h"
#include "profile/set_names.h"
#include "rules/economy.h"
#include "rules/rush_clock.h"
#include "support/test_level.h"

#include <map>
#include <string>

/// A test level for the objects of the game. 'K' is where the knight stands, in his first outfit. Shots and effects do
/// nothing here; `made` counts how often the objects asked for them. Orcs are real.
class TestArena : public TestLevel, public rules::ILevel, public rules::IFactories, public rules::IStageView {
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
        , economy_(slot_, isRush_ ? &rushClock_ : nullptr)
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
        for (const std::uint32_t keycode : { LEFT, RIGHT, DOWN, JUMP, ATTACK })
            recorder_.recordInput(keycode);
        addCompleteCycle(recorder_);
        addCompleteCycle(hands_);
        for (const std::string& row : rows) {
            if (row.find('K') == std::string::npos)
                continue;
            player = &add<actors::Player>(at('K'));
            player->equipSet(profile::PlayerSet(profile::FREEDOM));
            step(10); // until he stands
        }
    }

    /// Makes an object and puts it into the level.
    template <class Object, class... Arguments>
    Object& add(base::Point place, Arguments&&... arguments)
    {
        return add<Object, base::Point, Arguments...>(std::move(place), std::forward<Arguments>(arguments)...);
    }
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
    actors::BaseObject* death = nullptr;
    /// The orcs that a boss has made.
    std::vector<actors::Orc*> orcs;
    /// How often the objects asked for each thing, as in `made["coin"]`.
    std::map<std::string, int> made;
    double coins() { return economy_.coins().value(); }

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
    actors::BaseObject* currentDeath() override { return death; }

    rules::Economy& economy() override { return economy_; }
    rules::RushClock& rushClock() override { return rushClock_; }
    rules::IFactories& factories() override { return *this; }
    rules::IStageView& view() override { return *this; }
    void showCombo() override { count("combo"); }
    void hideComboValue() override { }
    void playGameplayBGM() override { count("music"); }
    void winGame() override { count("win"); }
    bool isWon() const override { return made.contains("win") && made.at("win") > 0; }
    void showCompleteGame() override { count("complete"); }
    void showFailGame() override { count("fail"); }
    void showHP(values::NumericProperty&) override { }
    void revealLocation(base::Point, rules::MapMark) override { }
    void focusCameraImmediately() override { }
    void shakeScreen(tween::Timeline&, int, double, double) override { count("shake"); }
    void flashScreen(std::uint32_t, double) override { count("flash"); }
    void showAddCoinUIAnimation(base::Point) override { }
    void showAddKeyUIAnimation(base::Point) override { }
    void showAddStarUIAnimation(base::Point) override { }
    void showAddHPUIAnimation(base::Point) override { }

    actors::BaseObject* createGroundEnemy(base::Point place, std::string_view setName) override
    {
        if (profile::EnemySet::get(setName).race != profile::Race::orc)
            return &shot(std::string(setName), place);
        return orcs.emplace_back(&add<actors::Orc>(place, setName));
    }
    void createHP(base::Point) override { count("heart"); }
    double getDropA(double) const override { return 0; }
    double getDropB(double) const override { return 0; }
    void createGroundCoinWith(rules::CoinSize, base::Point, rules::SpawnSound) override { count("coin"); }
    actors::BaseObject& createArrow(base::Point place) override { return shot("arrow", place); }
    void createAcid(base::Point place, bool) override { shot("acid", place); }
    void createFireBullet(base::Point place, bool, double, double) override { shot("fire bullet", place); }
    actors::BaseObject& createPickaxeBullet(base::Point place) override { return shot("pickaxe", place); }
    void createRotatingReaper(base::Point place, int, int) override { shot("reaper", place); }
    void createScream(base::Point place, bool) override { shot("scream", place); }
    actors::BaseObject& createBomb(base::Point place, base::Point, double) override { return shot("bomb", place); }
    actors::BaseObject& createFireball(base::Point place, base::Point, double) override { return shot("fireball", place); }
    actors::BaseObject& createPickaxeProjectile(base::Point place, base::Point, double) override { return shot("pickaxe", place); }
    actors::BaseObject& createPoisonPortion(base::Point place, base::Point, double) override { return shot("poison", place); }
    void createRock(base::Point place, base::Point, double) override { shot("rock", place); }
    bool hasTooManyBombs() const override { return false; }
    void removeBomb() override { }
    void createFire(base::Point place, std::uint32_t, space::IGameObject*) override { shot("fire", place); }
    void createIce(base::Point place, std::uint32_t, space::IGameObject*) override { shot("ice", place); }
    void createLargeExplosion(base::Point place) override { effect("large explosion", place); }
    void createSmallExplosion(base::Point place) override { effect("small explosion", place); }
    void createPoisonCloud(base::Point place) override { effect("poison cloud", place); }
    void createReaperGround(base::Point place) override { effect("ground reaper", place); }
    actors::BaseAnimatedObject& createWhiteCloud(base::Point place) override { return effect("white cloud", place); }
    void createAir(base::Point, std::uint32_t, double, double) override { count("air"); }
    void createRunAir(base::Point, bool, std::uint32_t) override { count("run air"); }
    void createBoostAir(base::Point, bool) override { count("boost air"); }
    void createJumpEffect(base::Point) override { count("jump"); }
    void createHeadJumpEffect(base::Point) override { count("head jump"); }
    void createBulletHitObject(base::Point) override { count("bullet hit"); }
    actors::BaseAnimatedObject& createHitObject(double, base::Point place) override { return effect("hit", place); }
    actors::BaseAnimatedObject& createGainEffect(base::Point place, double) override { return effect("gain", place); }
    actors::DefenceObject& createDefenceObject(space::BaseCoordination& owner) override
    {
        return mark<actors::DefenceObject>("defence", owner);
    }
    actors::BreakDefenceObject& createBreakDefenceObject(space::BaseCoordination& owner) override
    {
        return mark<actors::BreakDefenceObject>("broken defence", owner);
    }
    void createEmitter(base::Point, rules::Particles) override { count("particles"); }
    void createEmitter(base::Point, level::ParticleSetting&, space::BasePlane*) override { count("particles"); }

private:
    class Effect : public actors::BaseAnimatedObject {
    public:
        Effect(rules::ILevel& level, base::Point place)
            : BaseAnimatedObject(level, place, {}, nullptr)
        {
        }
    };
    class Shot : public actors::BaseObject {
    public:
        Shot(rules::ILevel& level, base::Point place)
            : BaseObject(level, place, {}, nullptr)
        {
        }
    };

    int count(const std::string& name) { return ++made[name]; }
    actors::BaseAnimatedObject& effect(const std::string& name, base::Point place)
    {
        count(name);
        Effect& made = add<Effect>(place);
        tween::delayedCall(0.5, [&made] { made.dispose(); }).keep();
        return made;
    }
    actors::BaseObject& shot(const std::string& name, base::Point place)
    {
        count(name);
        return add<Shot>(place);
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
    std::shared_ptr<profile::LPlayerSlot> slot_ = std::make_shared<profile::LPlayerSlot>();
    rules::RushClock rushClock_ { timer() };
    rules::Economy economy_;
    rules::Planes planes_;
    rules::KeyBindings keys_ { LEFT, RIGHT, DOWN, JUMP, ATTACK };
    keys::KeyRecorder recorder_;
    keys::BaseController hands_ { recorder_ };
    ai::TerrainPath path_;
};
