#pragma once

#include "base/uncaught.h"

#include <string>
#include <vector>

/// While an object of this class exists, it collects the errors that the program catches and survives. They do not fail the
/// test.
class ExpectedErrors {
public:
    ExpectedErrors()
    {
        base::setUncaughtHook([this](const std::string& message) { messages_.push_back(message); });
    }
    ~ExpectedErrors()
    {
        base::setUncaughtHook([](const std::string& message) { ADD_FAILURE() << "uncaught: " << message; });
    }
    ExpectedErrors(const ExpectedErrors&) = delete;

    int count() const { return static_cast<int>(messages_.size()); }
    const std::vector<std::string>& messages() const { return messages_; }

private:
    std::vector<std::string> messages_;
};
