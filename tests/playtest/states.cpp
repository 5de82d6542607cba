#include "command.h"

#include "machine/sound.h"
#include "tween/juggler.h"

namespace playtest {

namespace {

    Json alive(Session&)
    {
        return { { "animations", tween::mainJuggler().numMembers() }, { "tweens", tween::root().numMembers() }, { "sounds", machine::mixer().numPlaying() } };
    }

} // namespace

const std::vector<std::pair<std::string, State>>& states()
{
    static const std::vector<std::pair<std::string, State>> all {
        { "alive", alive },
    };
    return all;
}

} // namespace playtest
