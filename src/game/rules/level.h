#pragma once

#include "rules/factories.h"
#include "rules/key_bindings.h"
#include "rules/map_mark.h"
#include "rules/planes.h"
#include "rules/stage_view.h"

#include <cstdint>
#include <string_view>

namespace actors {
class BaseObject;
}
namespace ai {
class TerrainPath;
}
namespace keys {
class KeyRecorder;
}
namespace level {
class Script;
}

namespace rules {

class Economy;
class IKnight;
class RushClock;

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
    /// Coins throw bombs as in such a run. No level is cursed yet.
    virtual bool isCursed() const { return false; }
    /// Advanced orcs stay stone here.
    virtual bool isAllStoneOrc() const = 0;
    /// The map ends here; whatever falls below is gone.
    virtual double lowerEdge() const = 0;

    /// None before he is made and after he is gone.
    virtual IKnight* knight() = 0;
    virtual actors::BaseObject* currentBoss() = 0;
    /// The one Death who roams the level.
    virtual actors::BaseObject* currentDeath() = 0;

    /// What the knight earns and spends.
    virtual Economy& economy() = 0;
    virtual RushClock& rushClock() = 0;
    /// Whatever appears during play is made there.
    virtual IFactories& factories() = 0;
    /// What the player sees of it.
    virtual IStageView& view() = 0;

    /// The music of the level, as long as it is not won.
    virtual void playGameplayBGM() = 0;
    /// The statue falls: whatever happens to the knight from now on, the level is won.
    virtual void winGame() = 0;
    virtual void showCompleteGame() = 0;
    virtual void showFailGame() = 0;

    /// Somebody of importance stands there, as the map shows from now on.
    virtual void revealLocation(base::Point place, MapMark mark) = 0;
    /// The camera jumps to the knight.
    virtual void focusCameraImmediately() = 0;
    /// None when the level has its one Death already.
    virtual actors::BaseObject* createGroundEnemy(base::Point place, std::string_view setName) = 0;

protected:
    ~ILevel() = default;
};

} // namespace rules
