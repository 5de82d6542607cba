/*
 * Sends each line to the sink if one is set, otherwise to standard error, where a filter applies.
 */
#include "base/log.h"

#include <cstdio>
#include <cstdlib>

namespace base {

namespace {

    std::function<void(std::string_view)>& currentSink()
    {
        // Created on first use, so logging works even while other global objects are still being
        // constructed.
        static std::function<void(std::string_view)> sink;
        return sink;
    }

} // namespace

bool isLogOpen()
{
    // The environment is read once; later changes have no effect.
    static const bool isOpen = std::getenv("TUSKFALL_LOG") != nullptr;
    return isOpen;
}

void log(std::string_view line)
{
    // A player's terminal stays silent while all is well.
    if (currentSink())
        currentSink()(line);
    else if (isLogOpen() || line.starts_with("[WARNING]"))
        std::fprintf(stderr, "%.*s\n", static_cast<int>(line.size()), line.data());
}

void setLogSink(std::function<void(std::string_view line)> sink)
{
    currentSink() = std::move(sink);
}

} // namespace base
