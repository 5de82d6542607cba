#include "save/local_data_manager.h"

#include "base/log.h"
#include "machine/extension.h"
#include "machine/stores.h"

namespace save {

namespace {

    /// A store of the system that nobody else can read. It throws when it refuses.
    class EncryptedLocalStore {
    public:
        /// Asked anew each time; none where the system has no such store.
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
    const auto bytes = readBytes(key, *data);
    if (!bytes) {
        save(key, data);
        return data;
    }
    try {
        const auto object = decodeAmf(*bytes);
        if (!object)
            throw DamagedSave(object.error());
        data->readAmf(*object);
    } catch (const DamagedSave& damage) {
        base::log(std::string("[WARNING] Reading local data error: ") + damage.what());
        return base::Error { damage.what() };
    }
    return cache_[key] = data;
}

std::shared_ptr<LBaseSlotData> LocalDataManager::loadOrReplace(const std::string& key, const DataFactory& dataFactory)
{
    if (const auto data = load(key, dataFactory))
        return *data;
    if (const auto encrypted = EncryptedLocalStore::find())
        encrypted->setItem(key + " damaged", encrypted->getItem(key).value_or(""));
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
    data->setRevisionSaved(); // what changes from now on is not in these bytes
    std::string bytes = encodeAmf(data->toAmf());
    if (const auto encrypted = EncryptedLocalStore::find()) {
        try {
            encrypted->setItem(key, bytes);
            base::log(told("Write", bytes.size()));
        } catch (const std::exception& refusal) {
            data->setRevisionUnsaved();
            base::log(std::string("[WARNING] ") + refusal.what());
        }
    } else if (data->isSecret()) {
        return; // this device has no place for it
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
