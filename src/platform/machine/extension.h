#pragma once

#include "base/signal.h"

#include <functional>
#include <memory>
#include <nlohmann/json.hpp>
#include <string>

namespace machine {

/// A service of the device that comes with a library of its own, such as a game centre or an advertising network. Its
/// functions are called by name. It reports events as a code and a `level`, which is a text with details.
class ExtensionContext {
public:
    using Value = nlohmann::json; // bytes are passed as a string

    virtual ~ExtensionContext() = default;

    /// Calls the service. Throws if it refuses.
    virtual Value call(const std::string& name, const Value& arguments) = 0;

    base::Signal<const std::string& /*code*/, const std::string& /*level*/> status;
};

/// The context of a service. All callers share one. Returns null if the device lacks the service, as every desktop does.
std::shared_ptr<ExtensionContext> createExtContext(const std::string& extensionID);

using ExtensionFactory = std::function<std::shared_ptr<ExtensionContext>(const std::string& extensionID)>;
/// Sets the function that makes the contexts. Tests use it to imitate services.
void setExtensionFactory(ExtensionFactory factory);

/// The base class of wrappers around one service. If a call fails, the wrapper does not throw: its caller gets a default
/// value, and `error` is called with the reason.
class BaseExtension {
public:
    using Value = ExtensionContext::Value;
    enum class Debug {
        no,
        yes
    };

    virtual ~BaseExtension() = default;
    BaseExtension(const BaseExtension&) = delete;

    /// Whether the device had the service when this wrapper was made.
    bool isSupported() const { return isSupported_; }

    /// Passes on what the service reports, unless the wrapper has a signal of its own for it.
    base::Signal<const std::string& /*code*/, const std::string& /*level*/> status;
    base::Signal<const std::string& /*message*/> error;

protected:
    /// `debugTag` begins each line in the log. Lines are written only with `Debug::yes`.
    BaseExtension(std::string extensionID, Debug debug, std::string debugTag);

    virtual void onStatus(const std::string& code, const std::string& level) { status(code, level); }

    /// Calls the service. Throws if that fails.
    template <class... Arguments>
    Value request(const std::string& name, const Arguments&... arguments)
    {
        return context().call(name, Value::array({ Value(arguments)... }));
    }
    /// Returns the result of some work with the service, or `otherwise` if the work throws.
    template <class Result, class Work>
    Result guarded(Result otherwise, Work work)
    {
        try {
            return work();
        } catch (const std::exception& failure) {
            fail(failure.what());
            return otherwise;
        }
    }
    template <class Result, class... Arguments>
    Result ask(const std::string& name, Result otherwise, const Arguments&... arguments)
    {
        return guarded(std::move(otherwise), [&] { return request(name, arguments...).template get<Result>(); });
    }
    /// Calls the service and returns whether the call succeeded.
    template <class... Arguments>
    bool tell(const std::string& name, const Arguments&... arguments)
    {
        return guarded(false, [&] {
            request(name, arguments...);
            return true;
        });
    }

    static Value textOrNone(const std::string& text) { return text.empty() ? Value() : Value(text); }

    void debugLog(const std::string& line) const;

private:
    /// The context, looked for at each use until there is one.
    ExtensionContext& context();
    void fail(const std::string& message);

    std::string extensionID_;
    Debug debug_;
    std::string debugTag_;
    std::shared_ptr<ExtensionContext> context_;
    base::Connection telling_;
    bool isSupported_;
};

/// Calls a service without a `BaseExtension` object. Returns `otherwise` if the service is missing or fails.
template <class Result>
Result askExtension(const std::string& extensionID, const std::string& name, Result otherwise)
{
    try {
        const auto context = createExtContext(extensionID);
        return context ? context->call(name, ExtensionContext::Value::array()).template get<Result>() : otherwise;
    } catch (const std::exception&) {
        return otherwise;
    }
}

} // namespace machine
