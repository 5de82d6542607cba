#include "rules/game_start.h"

namespace rules {

base::Signal<const GameStart&>& gameStarts()
{
    static base::Signal<const GameStart&> starts;
    return starts;
}

} // namespace rules
