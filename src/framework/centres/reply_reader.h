#pragma once

#include "base/numbers.h"

#include <nlohmann/json.hpp>

namespace centres {

/// Copies the members of a service's reply into the fields of a record. A field keeps its value if the reply lacks it.
class ReplyReader {
public:
    explicit ReplyReader(const nlohmann::json& reply)
        : reply_(reply)
    {
        if (!reply.is_object())
            throw std::runtime_error("The reply is no object.");
    }

    /// Reads a member. Null leaves the field as it is; any other wrong type throws.
    template <class T>
    ReplyReader& read(const char* name, T& field)
    {
        return readWith(name, [&field](const nlohmann::json& value) {
            if constexpr (std::is_same_v<T, int>)
                field = base::toInt32(value.get<double>());
            else
                field = value.get<T>();
        });
    }
    template <class Reader>
    ReplyReader& readWith(const char* name, Reader reader)
    {
        const auto member = reply_.find(name);
        if (member == reply_.end())
            return *this;
        ++numRead_;
        if (!member->is_null())
            reader(*member);
        return *this;
    }

    /// Throws if the reply has a member that was not read.
    void end() const
    {
        if (numRead_ != reply_.size())
            throw std::runtime_error("The reply has a member that nobody knows.");
    }

private:
    const nlohmann::json& reply_;
    std::size_t numRead_ = 0;
};

} // namespace centres
