/*
 * Hands out one program-wide signal, which is made on the first call.
 */
#include "boxes/start_events.h"

namespace boxes {

base::Signal<const std::string&>& startEvents()
{
    static base::Signal<const std::string&> events;
    return events;
}

} // namespace boxes
