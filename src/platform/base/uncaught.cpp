/*
 * Turns the exception being handled into a message, logs it and passes it to the one hook of the
 * program.
 */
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
            // Throws the current exception again to find its type. Without one, this would end the
            // program.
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

std::string reportUncaught() noexcept
{
    std::string message = currentMessage();
    try {
        log("[WARNING] " + message);
        if (currentHook())
            currentHook()(message);
    } catch (...) {
        // Here `currentMessage` describes the newer exception, such as one from the hook, while
        // `message` still holds the first.
        log("[WARNING] Error occur when catching error: " + currentMessage());
    }
    return message;
}

} // namespace base
