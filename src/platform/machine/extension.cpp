/*
 * Keeps one context for each service id and lets wrappers call it by name. `context` fetches the
 * shared context at first use and subscribes to its status, which then runs through `onStatus`.
 * Failures caught by `guarded`, a missing service among them, are reported through `fail`.
 */
#include "machine/extension.h"

#include "base/log.h"

#include <map>

namespace machine {

namespace {

    struct Extensions {
        ExtensionFactory factory;
        std::map<std::string, std::shared_ptr<ExtensionContext>> contexts;
    };

    Extensions& extensions()
    {
        static Extensions all;
        return all;
    }

} // namespace

std::shared_ptr<ExtensionContext> createExtContext(const std::string& extensionID)
{
    // A failed attempt leaves a null entry, so the factory is asked again next time.
    std::shared_ptr<ExtensionContext>& context = extensions().contexts[extensionID];
    if (!context && extensions().factory)
        context = extensions().factory(extensionID);
    return context;
}

void setExtensionFactory(ExtensionFactory factory)
{
    extensions() = { std::move(factory), {} };
}

// The call in the last initializer already uses the other members, so `isSupported_` must stay
// declared last.
BaseExtension::BaseExtension(std::string extensionID, Debug debug, std::string debugTag)
    : extensionID_(std::move(extensionID))
    , debug_(debug)
    , debugTag_(std::move(debugTag))
    , isSupported_(ask("isSupported", false))
{
}

ExtensionContext& BaseExtension::context()
{
    if (!context_) {
        context_ = createExtContext(extensionID_);
        if (!context_)
            throw std::runtime_error("Cannot Construct Context");
        telling_ = context_->status.connect([this](const std::string& code, const std::string& level) {
            debugLog("Connection Status: " + code + " " + level);
            onStatus(code, level);
        });
    }
    return *context_;
}

void BaseExtension::fail(const std::string& message)
{
    debugLog(message);
    error(message);
}

void BaseExtension::debugLog(const std::string& line) const
{
    if (debug_ == Debug::yes)
        base::log(debugTag_ + " " + line);
}

} // namespace machine
