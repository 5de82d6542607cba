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

/// All that an object knows about its level. `BaseScript` implements it; tests use a small level instead.
class ILevel {
public:
    /// The running level: its clock, its lists of objects, its pausable juggler.
    virtual level::Script& script() = 0;
    virtual const Planes& planes() const = 0;
    virtual const KeyBindings& keys() const = 0;
    virtual keys::KeyRecorder& recorder() = 0;
    /// Knows which tiles form platforms, for all units that walk on them.
    virtual ai::TerrainPath& path() = 0;

    /// The first number in the name of the level: 16 for "16Bv2".
    virtual std::uint32_t level() const = 0;
    /// Whether the level is a run against the clock.
    virtual bool isRushMode() const = 0;
    /// Whether collected coins can release bombs even outside a run against the clock. No level is cursed yet.
    virtual bool isCursed() const { return false; }
    /// Whether all orcs of the class `OrcAdvanced` are made of stone and never wake.
    virtual bool isAllStoneOrc() const = 0;
    /// The lower edge of the map. Objects that fall below it are gone.
    virtual double lowerEdge() const = 0;

    /// The knight; null before he is made.
    virtual IKnight* knight() = 0;
    virtual actors::BaseObject* currentBoss() = 0;
    /// The one Death who roams the level.
    virtual actors::BaseObject* currentDeath() = 0;

    /// Counts what the knight earns and spends.
    virtual Economy& economy() = 0;
    virtual RushClock& rushClock() = 0;
    /// Makes everything that appears during play.
    virtual IFactories& factories() = 0;
    /// Shows things to the player.
    virtual IStageView& view() = 0;

    /// Plays the music of the level, unless the win has been shown or the knight is dying.
    virtual void playGameplayBGM() = 0;
    /// Called when the knight has beaten the statue, before it breaks.
    virtual void winGame() = 0;
    /// Whether he has done that. Nothing hurts him from then on.
    virtual bool isWon() const = 0;
    virtual void showCompleteGame() = 0;
    virtual void showFailGame() = 0;

    /// Shows the mark of a character or a star on the map, once the knight has found it.
    virtual void revealLocation(base::Point place, MapMark mark) = 0;
    /// Lets the camera jump to the knight.
    virtual void focusCameraImmediately() = 0;
    /// Makes an orc, a ghost or Death. Returns null for any other name, and for a second Death.
    virtual actors::BaseObject* createGroundEnemy(base::Point place, std::string_view setName) = 0;

protected:
    ~ILevel() = default;
};

} // namespace rules
