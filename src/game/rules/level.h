#pragma once

#include "rules/key_bindings.h"
#include "rules/map_mark.h"
#include "rules/planes.h"

#include <cstdint>
#include <string_view>

namespace actors {
class BaseAnimatedObject;
class BaseObject;
class BreakDefenceObject;
class DefenceObject;
} // namespace actors
namespace ai {
class TerrainPath;
}
namespace values {
class NumericProperty;
}
namespace keys {
class KeyRecorder;
}
namespace level {
class Script;
class ParticleSetting;
} // namespace level
namespace space {
class BaseCoordination;
class IGameObject;
} // namespace space
namespace tween {
class Timeline;
}

namespace rules {

class IKnight;

/// All that an object knows of the level it lives in. The level script implements it; tests have a small level.
class ILevel {
public:
    /// The running level: its clock, its lists of objects, its pausable juggler.
    virtual level::Script& script() = 0;
    virtual const Planes& planes() const = 0;
    virtual const KeyBindings& keys() const = 0;
    virtual keys::KeyRecorder& recorder() = 0;
    /// Which tiles hang together, for those who walk on them.
    virtual ai::TerrainPath& path() = 0;

    /// The number in the level's key.
    virtual std::uint32_t level() const = 0;
    /// The run against the clock.
    virtual bool isRushMode() const = 0;
    /// Advanced orcs stay stone here.
    virtual bool isAllStoneOrc() const = 0;
    /// The map ends here; whatever falls below is gone.
    virtual double lowerEdge() const = 0;

    /// None before he is made and after he is gone.
    virtual IKnight* knight() = 0;
    virtual actors::BaseObject* currentBoss() = 0;

    // Coins, keys and stars. "Purchase" means: gain.
    virtual void purchaseCoins(double amount) = 0;
    virtual bool spendCoins(std::uint32_t amount) = 0;
    virtual void purchaseKeys(double amount) = 0;
    virtual bool spendKey() = 0;
    virtual bool hasKey() const = 0;
    /// Tells whether the star counts; otherwise it turned into coins, or nothing.
    virtual bool collectStar() = 0;

    // The ticket brings the knight back to life where he bought it, as often as needed.
    virtual void activeTicket() = 0;
    virtual bool hasTicket() const = 0;
    /// A ticket for just this place.
    virtual bool hasTicket(double x, double y) const = 0;
    virtual bool spendTicket() = 0;

    // The clock of a rush; without one these do nothing.
    virtual void reduceTimer(double seconds) = 0;
    virtual void pauseTimer() = 0;
    virtual void resumeTimer() = 0;
    virtual void resetTimer() = 0;

    /// The knight has hit an enemy.
    virtual void showCombo() = 0;
    virtual void hideComboValue() = 0;

    virtual void showCompleteGame() = 0;
    virtual void showFailGame() = 0;

    // What the player sees of it.
    /// The label of hearts follows the property's text.
    virtual void showHP(values::NumericProperty& hp) = 0;
    virtual void revealLocation(double x, double y, MapMark mark) = 0;
    /// The camera jumps to the knight.
    virtual void focusCameraImmediately() = 0;
    /// Shakes the whole screen, unless the timeline still plays an earlier shake.
    virtual void shakeScreen(tween::Timeline& timeline, int repeat, double horizontalForce, double verticalForce) = 0;
    /// A coat of colour over the screen, which fades away.
    virtual void flashScreen(std::uint32_t color, double alpha = 0.7) = 0;
    // A spark flies from a point of the stage to the counter.
    virtual void showAddCoinUIAnimation(double x, double y) = 0;
    virtual void showAddKeyUIAnimation(double x, double y) = 0;
    virtual void showAddStarUIAnimation(double x, double y) = 0;
    virtual void showAddHPUIAnimation(double x, double y) = 0;

    // Whatever appears during play is made here: taken from a pool or built, put in its place, and added to the level.

    /// None when the level has its one Death already.
    virtual actors::BaseObject* createGroundEnemy(double x, double y, std::string_view setName) = 0;

    virtual void createHP(double x, double y) = 0;
    /// How likely an enemy leaves a heart, and another one, to a knight with so many hit points.
    virtual double getDropA(double hp) const = 0;
    virtual double getDropB(double hp) const = 0;

    enum class CoinSize {
        small,
        large
    };
    enum class SpawnSound {
        silent,
        audible
    };
    virtual void createGroundCoinWith(CoinSize size, double x, double y, SpawnSound sound = SpawnSound::silent) = 0;

    /// An arrow waits in the hand for its `throwOut`, and so does a pickaxe.
    virtual actors::BaseObject& createArrow(double x, double y) = 0;
    virtual void createAcid(double x, double y, bool isMirrorX) = 0;
    virtual void createFireBullet(double x, double y, bool isMirrorX, double angleInRad, double adjustSpeedRatio = 1) = 0;
    virtual actors::BaseObject& createPickaxeBullet(double x, double y) = 0;
    virtual void createRotatingReaper(double x, double y, int multiplierX, int multiplierY) = 0;
    virtual void createScream(double x, double y, bool isMirrorX) = 0;
    /// Falls from there, straight down unless it is thrown.
    virtual void createRock(double x, double y, double distanceX = 0, double distanceY = 0, double duration = 0) = 0;

    /// Things that are thrown, by distances in pixels and a time in seconds. They wait for their `throwOut`.
    virtual actors::BaseObject& createBomb(double x, double y, double distanceX, double distanceY, double duration) = 0;
    virtual actors::BaseObject& createFireball(double x, double y, double distanceX, double distanceY, double duration) = 0;
    virtual actors::BaseObject& createPickaxeProjectile(double x, double y, double distanceX, double distanceY, double duration) = 0;
    virtual actors::BaseObject& createPoisonPortion(double x, double y, double distanceX, double distanceY, double duration) = 0;
    /// Nine bombs are enough.
    virtual bool hasTooManyBombs() const = 0;
    /// One of them has exploded.
    virtual void removeBomb() = 0;

    /// They ride on the source if it moves.
    virtual void createFire(double x, double y, std::uint32_t teamCode, space::IGameObject* source) = 0;
    virtual void createIce(double x, double y, std::uint32_t teamCode, space::IGameObject* source) = 0;

    virtual void createLargeExplosion(double x, double y) = 0;
    virtual void createSmallExplosion(double x, double y) = 0;
    virtual void createPoisonCloud(double x, double y) = 0;
    virtual void createReaperGround(double x, double y) = 0;

    virtual actors::BaseAnimatedObject& createWhiteCloud(double x, double y) = 0;
    /// A puff, grown to `baseRNG` and by chance up to `rand` more.
    virtual void createAir(double x, double y, std::uint32_t color = 0xFFFFFF, double baseRNG = 1.5, double rand = 1) = 0;
    /// Only while the knight runs.
    virtual void createRunAir(double x, double y, bool isMirrorX, std::uint32_t color) = 0;
    virtual void createBoostAir(double x, double y, bool isMirrorX) = 0;
    virtual void createJumpEffect(double x, double y) = 0;
    virtual void createHeadJumpEffect(double x, double y) = 0;
    virtual void createBulletHitObject(double x, double y) = 0;
    /// A spark at (x, y) on somebody who stands at `objectX`.
    virtual actors::BaseAnimatedObject& createHitObject(double objectX, double x, double y) = 0;
    virtual actors::BaseAnimatedObject& createGainEffect(double x, double y, double scale) = 0;
    virtual actors::DefenceObject& createDefenceObject(space::BaseCoordination& owner) = 0;
    virtual actors::BreakDefenceObject& createBreakDefenceObject(space::BaseCoordination& owner) = 0;

    /// The particles of the level, which many emitters share.
    enum class Particles {
        attack, ///< somebody bursts
        heal,
        respawn,
        gainStar,
    };
    virtual void createEmitter(double x, double y, Particles particles) = 0;
    virtual void createEmitter(double x, double y, const level::ParticleSetting& setting, space::BasePlane* plane = nullptr) = 0;

protected:
    ~ILevel() = default;
};

} // namespace rules
