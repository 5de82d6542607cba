#include "save/local_data_manager.h"

#include "base/log.h"
#include "machine/extension.h"
#include "machine/stores.h"

namespace save {

namespace {

    /// The system's encrypted store for this program. Its functions throw if the system refuses the access.
    class EncryptedLocalStore {
    public:
        /// Looks for the store anew in each call. Returns none if the system has no such store.
        static std::optional<EncryptedLocalStore> find()
        {
            if (!machine::askExtension(ID, "isSupported", false))
                return std::nullopt;
            return EncryptedLocalStore();
        }

        std::optional<std::string> getItem(const std::string& key) const
        {
            const auto item = context_->call("getItem", Value::array({ key }));
            return item.is_string() ? std::optional(item.get<std::string>()) : std::nullopt;
        }
        void setItem(const std::string& key, const std::string& bytes) const { context_->call("setItem", Value::array({ key, bytes })); }
        void removeItem(const std::string& key) const { context_->call("removeItem", Value::array({ key })); }
        /// Copies a stored object to an unused name, so that the original can be overwritten.
        void setAside(const std::string& key) const
        {
            const auto item = getItem(key);
            if (!item)
                return;
            std::string name = key + " damaged";
            for (int i = 2; getItem(name); ++i)
                name = key + " damaged " + std::to_string(i);
            setItem(name, *item);
        }

    private:
        using Value = machine::ExtensionContext::Value;
        static constexpr const char* ID = "EncryptedLocalStore";

        std::shared_ptr<machine::ExtensionContext> context_ = machine::createExtContext(ID);
    };

    std::string told(const char* what, std::size_t numBytes)
    {
        return std::string("[Quarn] ") + what + " local data: " + std::to_string(numBytes) + " bytes.";
    }

    std::optional<std::string> readBytes(const std::string& key, const LBaseSlotData& data)
    {
        const auto encrypted = EncryptedLocalStore::find();
        if (!encrypted)
            return data.isSecret() ? std::nullopt : machine::Stores::current().readObject(key);
        const auto bytes = encrypted->getItem(key);
        if (bytes)
            base::log(told("Read", bytes->size()));
        return bytes;
    }

} // namespace

LocalDataManager& LocalDataManager::CURRENT_MANAGER()
{
    if (LocalDataManager* latest = base::Current<LocalDataManager>::find())
        return *latest;
    static LocalDataManager ownOne;
    return ownOne;
}

base::Result<std::shared_ptr<LBaseSlotData>> LocalDataManager::load(const std::string& key, const DataFactory& dataFactory)
{
    if (!dataFactory)
        throw std::logic_error("DataFactory is needed.");
    if (const auto known = cache_.find(key); known != cache_.end())
        return known->second;
    std::shared_ptr<LBaseSlotData> data = dataFactory();
    if (!data)
        return data;
    try {
        if (const auto bytes = readBytes(key, *data)) {
            const auto object = decodeAmf(*bytes);
            if (!object)
                throw DamagedSave(object.error());
            data->readAmf(*object);
            return cache_[key] = data;
        }
    } catch (const std::exception& problem) { // the save is damaged, or its store refuses
        base::log(std::string("[WARNING] Reading local data error: ") + problem.what());
        return base::Error { problem.what() };
    }
    save(key, data);
    return data;
}

std::shared_ptr<LBaseSlotData> LocalDataManager::loadOrReplace(const std::string& key, const DataFactory& dataFactory)
{
    if (const auto data = load(key, dataFactory))
        return *data;
    if (EncryptedLocalStore::find())
        damaged_.insert(key);
    else
        machine::Stores::current().setObjectAside(key);
    std::shared_ptr<LBaseSlotData> fresh = dataFactory();
    save(key, fresh);
    return fresh;
}

void LocalDataManager::save(const std::string& key, std::shared_ptr<LBaseSlotData> data)
{
    if (!data)
        return clear(key);
    cache_[key] = data;
    data->setRevisionSaved(); // already now, so that a change made during the writing counts as unsaved
    std::string bytes = encodeAmf(data->toAmf());
    if (const auto encrypted = EncryptedLocalStore::find()) {
        try {
            if (damaged_.contains(key))
                encrypted->setAside(key); // if this throws, the damaged object is not overwritten
            damaged_.erase(key);
            encrypted->setItem(key, bytes);
            base::log(told("Write", bytes.size()));
        } catch (const std::exception& refusal) {
            data->setRevisionUnsaved();
            base::log(std::string("[WARNING] ") + refusal.what());
        }
    } else if (data->isSecret()) {
        return; // without an encrypted store the object is not stored
    } else {
        machine::Stores::current().writeObject(key, std::move(bytes), [data] { data->setRevisionUnsaved(); });
    }
    saved(key);
}

void LocalDataManager::saveLocalData(const std::shared_ptr<LBaseSlotData>& data)
{
    if (!data->hasSavedRevision())
        save(data->key(), data);
}

void LocalDataManager::clear(const std::string& key)
{
    base::log("[Quarn] <<< ALERT: CLEAR LOCAL DATA >>>");
    cache_.erase(key);
    if (const auto encrypted = EncryptedLocalStore::find())
        encrypted->removeItem(key);
    else
        machine::Stores::current().removeObject(key);
}

} // namespace save
