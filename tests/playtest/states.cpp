#include "command.h"

#include "app/game_world.h"
#include "machine/sound.h"
#include "tween/juggler.h"

namespace playtest {

namespace {

    scripts::BaseScript* script()
    {
        const auto* world = app::GameWorld::current();
        return world ? world->script() : nullptr;
    }

    Json level(Session&)
    {
        scripts::BaseScript* script = playtest::script();
        if (!script)
            return nullptr;
        const auto& map = script->map();
        const auto& camera = script->screen().camera();
        return { { "key", script->levelKey() }, { "playing", script->isGameReady() }, { "paused", script->isPaused() }, { "steps", script->timer().totalElapseFrames() },
            { "rush", script->isRushMode() }, { "width", map.mapWidth * map.tilewidth }, { "height", map.mapHeight * map.tileheight },
            { "camera", { { "x", camera.x() }, { "y", camera.y() } } } };
    }

    Json knight(Session&)
    {
        actors::Player* knight = script() ? script()->player() : nullptr;
        if (!knight)
            return nullptr;
        const auto& coordination = std::as_const(*knight).coordination();
        return { { "x", coordination.x() }, { "y", coordination.y() }, { "hp", knight->hp().value() }, { "maxHp", knight->hp().maximum() },
            { "damage", knight->damage()->value() }, { "facing", coordination.isMirrorX() ? "left" : "right" }, { "onGround", coordination.isStickOnGround() } };
    }

    Json alive(Session&)
    {
        return { { "animations", tween::mainJuggler().numMembers() }, { "tweens", tween::root().numMembers() }, { "sounds", machine::mixer().numPlaying() } };
    }

} // namespace

const std::vector<std::pair<std::string, State>>& states()
{
    static const std::vector<std::pair<std::string, State>> all {
        { "level", level },
        { "knight", knight },
        { "alive", alive },
    };
    return all;
}

} // namespace playtest
