#pragma once

#include "machine/extension.h"

#include <map>

/// Imitates a service of the device. The test sets its answers and can read which calls it received.
class TestExtension {
public:
    using Value = machine::ExtensionContext::Value;

    explicit TestExtension(const std::string& extensionID)
    {
        machine::setExtensionFactory([this, extensionID](const std::string& asked) { return asked == extensionID ? context_ : nullptr; });
    }
    ~TestExtension() { machine::setExtensionFactory({}); }

    /// The answers by the names of the calls. A call without an answer fails.
    std::map<std::string, Value>& answers() { return context_->answers; }
    /// The calls since this function was last called, written as in `addKeyword["game"]`.
    std::string takeCalls() { return std::exchange(context_->calls, {}); }
    void tell(const std::string& code, const std::string& level = {}) { context_->status(code, level); }

private:
    struct Context : machine::ExtensionContext {
        Value call(const std::string& name, const Value& arguments) override
        {
            calls += name + arguments.dump(-1, ' ', true, Value::error_handler_t::replace) + " ";
            const auto answer = answers.find(name);
            if (answer == answers.end())
                throw std::runtime_error(name + " refused");
            return answer->second;
        }

        std::map<std::string, Value> answers;
        std::string calls;
    };
    std::shared_ptr<Context> context_ = std::make_shared<Context>();
};
