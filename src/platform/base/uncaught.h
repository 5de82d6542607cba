#pragma once

#include <functional>
#include <string>
#include <utility>

namespace base {

/// Hears of each exception that a handler, a juggler member, a loader slice or a control let out.
/// There is one for the whole program; tests and `playtest` fail by it.
using UncaughtHook = std::function<void(const std::string& message)>;

void setUncaughtHook(UncaughtHook hook);

/// Logs the exception being handled, tells the hook and answers its message. Only inside a `catch`.
std::string reportUncaught() noexcept;

/// Runs one piece of work whose failure must not stop the others. Tells whether it went through.
template <class Work>
bool guarded(Work&& work) noexcept
{
    try {
        std::forward<Work>(work)();
        return true;
    } catch (...) {
        reportUncaught();
        return false;
    }
}

} // namespace base
