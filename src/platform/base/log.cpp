#include "base/log.h"

#include <cstdio>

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
    if (currentSink())
        currentSink()(line);
    else
        std::fprintf(stderr, "%.*s\n", static_cast<int>(line.size()), line.data());
}

void setLogSink(std::function<void(std::string_view line)> sink)
{
    currentSink() = std::move(sink);
}

} // namespace base
