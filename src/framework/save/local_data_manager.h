#pragma once

#include "base/current.h"
#include "base/result.h"
#include "base/signal.h"
#include "save/slot_data.h"

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>

namespace save {

/// Stores whole objects on the device by key. All callers share one object for each key; its changes are stored only when
/// it is saved. If the system has an encrypted store for its programs, the objects are kept there.
class LocalDataManager {
public:
    using DataFactory = std::function<std::shared_ptr<LBaseSlotData>()>;

    /// The manager that was created last, or a default one if there is none.
    static LocalDataManager& CURRENT_MANAGER();

    /// Loads an object. If nothing is stored, the factory's object is stored and returned. Returns an error if the stored
    /// object can't be read; that object stays where it is.
    base::Result<std::shared_ptr<LBaseSlotData>> load(const std::string& key, const DataFactory& dataFactory);
    /// Does the same, but sets an unreadable object aside under another name and puts a new one in its place.
    std::shared_ptr<LBaseSlotData> loadOrReplace(const std::string& key, const DataFactory& dataFactory);

    /// Saves an object and marks it as saved. If the writing fails, it is marked as unsaved again. A null pointer clears the
    /// key.
    void save(const std::string& key, std::shared_ptr<LBaseSlotData> data);
    /// Saves an object under its own key, if it has changed.
    void saveLocalData(const std::shared_ptr<LBaseSlotData>& data);
    void clear(const std::string& key);
    void clearLocalData(const LBaseSlotData& data) { clear(std::string(data.key())); }

    /// Emitted with the key of an object after each attempt to store it.
    base::Signal<const std::string&> saved;

private:
    std::map<std::string, std::shared_ptr<LBaseSlotData>> cache_;
    std::set<std::string> damaged_; // keys of damaged objects that still lie in the encrypted store
    base::Current<LocalDataManager> current_ { *this };
};

} // namespace save
