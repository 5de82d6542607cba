/*
 * Hands every caller the same signal, built on the first call.
 */
#include "rules/game_start.h"

namespace rules {

base::Signal<const std::string&>& gameStarts()
{
    static base::Signal<const std::string&> starts;
    return starts;
}

} // namespace rules
