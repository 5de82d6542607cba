#pragma once

#include "base/log.h"

#include <string>

namespace space {

/// Decides which events are passed on to their listeners.
class PreventDispatcher {
public:
    enum Mode {
        PREVENT_ALL_EVENTS,
        ALLOW_ALL_EVENTS
    };

    explicit PreventDispatcher(Mode mode)
        : mode_(mode)
    {
    }

    bool isEventTypeAllowed([[maybe_unused]] std::string_view type) const { return mode_ == ALLOW_ALL_EVENTS; }

    /// Whether each refused event writes a line to the log.
    static inline bool isDebug = false;
    static void showDebugMsg(std::string_view type, const std::string& target)
    {
        if (isDebug)
            base::log("[Quarn] Prevented event: " + std::string(type) + " of \"" + target + "\"");
    }

private:
    Mode mode_;
};

} // namespace space
