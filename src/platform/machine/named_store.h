#pragma once

#include <cstddef>
#include <filesystem>
#include <map>
#include <optional>
#include <string>
#include <variant>
#include <vector>

namespace machine {

struct StoredValue;
using StoredList = std::vector<StoredValue>;
using StoredMap = std::map<std::string, StoredValue>;

/// What a named store keeps under a property. Dates are kept as milliseconds.
struct StoredValue : std::variant<std::nullptr_t, bool, double, std::string, StoredList, StoredMap> {
    using variant::variant;
};

/// The value; none if it is absent or of another type.
template <class T>
std::optional<T> memberOf(const StoredMap& map, const std::string& name)
{
    const auto found = map.find(name);
    const T* value = found == map.end() ? nullptr : std::get_if<T>(&found->second);
    return value ? std::optional<T>(*value) : std::nullopt;
}

class Stores;

/// A small map of settings on the device, one file of its own.
class NamedStore {
public:
    /// Without a path it lives in memory.
    NamedStore(Stores& stores, std::filesystem::path path);

    const StoredMap& properties() const { return properties_; }
    bool hasProperty(const std::string& name) const { return properties_.contains(name); }

    /// The value; none if it is absent or of another type.
    template <class T>
    std::optional<T> get(const std::string& name) const
    {
        return memberOf<T>(properties_, name);
    }

    /// These change it in memory; `flush` sends it to the device.
    void set(const std::string& name, StoredValue value);
    void remove(const std::string& name);
    void clear();

    /// Sends the changes to the device. What can't be written stays in memory and is tried again with the next flush.
    void flush();

private:
    Stores& stores_;
    std::filesystem::path path_;
    StoredMap properties_;
    bool hasChanged_ = false;
};

} // namespace machine
