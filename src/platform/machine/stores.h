#pragma once

#include "base/current.h"
#include "base/result.h"

#include <filesystem>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <variant>

namespace machine {

/// What a named store keeps under a property. Lists and maps are kept as their JSON text, dates as milliseconds.
using StoredValue = std::variant<std::nullptr_t, bool, double, std::string>;

/// A small map of settings on the device, one file of its own.
class NamedStore {
public:
    /// An empty path keeps it in memory only.
    explicit NamedStore(std::filesystem::path path);

    const std::map<std::string, StoredValue>& properties() const { return properties_; }
    bool hasProperty(const std::string& name) const { return properties_.contains(name); }

    /// None when it is absent or of another type.
    template <class T>
    std::optional<T> get(const std::string& name) const
    {
        const auto found = properties_.find(name);
        const T* value = found == properties_.end() ? nullptr : std::get_if<T>(&found->second);
        return value ? std::optional<T>(*value) : std::nullopt;
    }

    /// These change it in memory; `flush` brings it to the device.
    void set(const std::string& name, StoredValue value);
    void remove(const std::string& name);
    void clear();

    /// What could not be written stays in memory and is tried again with the next flush.
    base::Result<base::Done> flush();

private:
    std::filesystem::path path_;
    std::map<std::string, StoredValue> properties_;
    bool hasChanged_ = false;
};

/// Everything that the program keeps on the device. The latest one made is current; while there is none, stores live
/// in memory.
class Stores {
public:
    /// Makes the folder when it is missing. An empty path keeps everything in memory.
    explicit Stores(std::filesystem::path folder);
    ~Stores();

    static Stores& current();

    /// The folder of the player in which a program of this name is at home: $XDG_DATA_HOME/NAME.
    static std::filesystem::path homeFolder(const std::string& name);

    /// Whether anything can be kept there.
    base::Result<base::Done> check() const;

    /// The same name gives the same store to everybody. An unreadable file is set aside and the store begins empty.
    NamedStore& open(const std::string& name);

    /// The bytes of one object of the save; none when there is no such object.
    std::optional<std::string> readObject(const std::string& key) const;
    base::Result<base::Done> writeObject(const std::string& key, std::string_view bytes);
    base::Result<base::Done> removeObject(const std::string& key);
    /// Keeps a damaged object under another name, so that a new one can take its place.
    base::Result<base::Done> setObjectAside(const std::string& key);

    /// Writes what has not reached the device yet; called on deactivation and at the end.
    void flush();

private:
    std::filesystem::path objectPath(const std::string& key) const;

    std::filesystem::path folder_;
    std::map<std::string, std::unique_ptr<NamedStore>> stores_;
    std::map<std::string, std::string> objects_; // when there is no folder
    base::Current<Stores> current_ { *this };
};

} // namespace machine
