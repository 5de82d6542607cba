/*
 * Passes named events with their data to the connected handlers.
 */
#include "widgets/screen.h"

namespace widgets {

void Screen::dispatch(const std::string& event, const std::any& data)
{
    dispatched(event, data);
}

} // namespace widgets
