#include "base/log.h"

#include <cstdio>
#include <cstdlib>

namespace base {

namespace {

    std::function<void(std::string_view)>& currentSink()
    {
        static std::function<void(std::string_view)> sink;
        return sink;
    }

} // namespace

void log(std::string_view line)
{
    // A player's terminal stays silent while all is well.
    static const bool isEverything = std::getenv("TUSKFALL_LOG") != nullptr;
    if (currentSink())
        currentSink()(line);
    else if (isEverything || line.starts_with("[WARNING]"))
        std::fprintf(stderr, "%.*s\n", static_cast<int>(line.size()), line.data());
}

void setLogSink(std::function<void(std::string_view line)> sink)
{
    currentSink() = std::move(sink);
}

} // namespace base
