#include "base/uncaught.h"

#include "base/log.h"

namespace base {

namespace {

    UncaughtHook& currentHook()
    {
        static UncaughtHook hook;
        return hook;
    }

    std::string currentMessage()
    {
        try {
            throw;
        } catch (const std::exception& error) {
            return error.what();
        } catch (...) {
            return "unknown error";
        }
    }

} // namespace

void setUncaughtHook(UncaughtHook hook)
{
    currentHook() = std::move(hook);
}

void reportUncaught() noexcept
{
    try {
        const std::string message = currentMessage();
        log("[WARNING] " + message);
        if (currentHook())
            currentHook()(message);
    } catch (...) {
        // A hook that throws has nobody left to tell.
    }
}

} // namespace base
