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

/// Keeps whole objects on the device, by their keys. Whoever asks for a key gets the same object; what is changed in it
/// reaches the device when it is saved again. Where the system has an encrypted store for its programs, they go there.
class LocalDataManager {
public:
    using DataFactory = std::function<std::shared_ptr<LBaseSlotData>()>;

    /// The one made last, else one of its own.
    static LocalDataManager& CURRENT_MANAGER();

    /// Where nothing is stored, the factory's object is stored and given; a factory may give none. An error tells that
    /// the stored object cannot be read; it stays where it is.
    base::Result<std::shared_ptr<LBaseSlotData>> load(const std::string& key, const DataFactory& dataFactory);
    /// The same, but an unreadable object is set aside under another name and a new one takes its place.
    std::shared_ptr<LBaseSlotData> loadOrReplace(const std::string& key, const DataFactory& dataFactory);

    /// It counts as saved unless the writing fails. None clears the key.
    void save(const std::string& key, std::shared_ptr<LBaseSlotData> data);
    /// Under its own key, if it has changed.
    void saveLocalData(const std::shared_ptr<LBaseSlotData>& data);
    void clear(const std::string& key);
    void clearLocalData(const LBaseSlotData& data) { clear(std::string(data.key())); }

    /// Tells the key of each object that goes to the device.
    base::Signal<const std::string&> saved;

private:
    std::map<std::string, std::shared_ptr<LBaseSlotData>> cache_;
    std::set<std::string> damaged_; // that still lie in the encrypted store
    base::Current<LocalDataManager> current_ { *this };
};

} // namespace save
