#pragma once

#include <functional>
#include <string>
#include <utility>

namespace base {

/// Called with the message of each exception that `reportUncaught` reports. The whole program has one hook; tests and
/// `playtest` fail when it is called.
using UncaughtHook = std::function<void(const std::string& message)>;

void setUncaughtHook(UncaughtHook hook);

/// Logs the exception that is being handled, calls the hook and returns the message. Call this only inside a `catch`.
std::string reportUncaught() noexcept;

/// Runs a piece of work whose failure must not stop others. Returns whether it succeeded.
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
