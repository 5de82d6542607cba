#pragma once

#include "stage/coordinators.h"
#include "stage/rune.h"
#include "tiled/object_group.h"

#include <functional>
#include <vector>

namespace bosses {
class BaseBoss;
}

namespace scripts {

class BaseScript;

/// Builds a fight from a group of the map. It begins when the knight touches a statue, a chest or an area: walls close, and
/// enemies come in waves. The walls open after the last wave.
class ArenaImport {
public:
    /// Makes a moving platform. Returns the coordinator that it shares with all platforms of the same name.
    using AddPlatform = std::function<cycle::Cycle&(const tiled::ObjectData&)>;

    ArenaImport(BaseScript& level, const tiled::ObjectGroup& group, AddPlatform addPlatform);

    /// Builds the fight. Some fights are left out by chance. In a run against the clock there are only those with a boss.
    void run();

private:
    void importObject(const tiled::ObjectData& object);
    void importStatue(const tiled::ObjectData& object);
    void importWalls(const tiled::ObjectData& object);
    void importGuest(const tiled::ObjectData& object);
    void importEnd();
    /// Sets the object that starts the fight when it is touched. Until the fight is won, a touch has no other effect: a
    /// chest, for example, stays closed.
    void setTarget(space::IGameObject& target, const tiled::ObjectData& object);

    BaseScript& level_;
    const tiled::ObjectGroup& group_;
    AddPlatform addPlatform_;

    stage::RuneColliderCoordinator* coordinator_ = nullptr;
    std::shared_ptr<stage::RuneBorders> borders_ = std::make_shared<stage::RuneBorders>(); ///< the tiles of the walls
    const tiled::ObjectData* arena_ = nullptr; ///< the last area that was walled in
    base::Point core_;
    std::vector<space::IGameObject*> guests_; ///< scenery and speeches that appear when the fight is won
    bosses::BaseBoss* boss_ = nullptr;
    bool isStatueTarget_ = false;
    bool hasMovingPlatform_ = false;
};

} // namespace scripts
