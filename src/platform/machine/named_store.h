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

/// The value of a property in a named store. Dates are stored as milliseconds.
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

/// A small set of named values, stored in a file of its own.
class NamedStore {
public:
    /// An empty path keeps the values in memory only.
    NamedStore(Stores& stores, std::filesystem::path path);

    const StoredMap& properties() const { return properties_; }
    bool hasProperty(const std::string& name) const { return properties_.contains(name); }

    /// The value; none if it is absent or of another type.
    template <class T>
    std::optional<T> get(const std::string& name) const
    {
        return memberOf<T>(properties_, name);
    }

    /// These functions change the values in memory; `flush` writes them to the file.
    void set(const std::string& name, StoredValue value);
    void remove(const std::string& name);
    void clear();

    /// Writes the changes to the file. If that fails, the next flush tries again.
    void flush();

private:
    Stores& stores_;
    std::filesystem::path path_;
    StoredMap properties_;
    bool hasChanged_ = false;
};

} // namespace machine
