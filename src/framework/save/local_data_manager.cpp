#include "save/local_data_manager.h"

#include "base/log.h"
#include "machine/stores.h"

namespace save {

LocalDataManager& LocalDataManager::CURRENT_MANAGER()
{
    if (LocalDataManager* latest = base::Current<LocalDataManager>::find())
        return *latest;
    static LocalDataManager ownOne;
    return ownOne;
}

base::Result<std::shared_ptr<LBaseSlotData>> LocalDataManager::load(const std::string& key, const DataFactory& dataFactory)
{
    if (const auto known = cache_.find(key); known != cache_.end())
        return known->second;
    std::shared_ptr<LBaseSlotData> data = dataFactory();
    if (!data)
        return data;
    const auto bytes = machine::Stores::current().readObject(key);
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
    machine::Stores::current().setObjectAside(key);
    std::shared_ptr<LBaseSlotData> fresh = dataFactory();
    save(key, fresh);
    return fresh;
}

void LocalDataManager::save(const std::string& key, std::shared_ptr<LBaseSlotData> data)
{
    cache_[key] = data;
    data->setRevisionSaved(); // what changes from now on is not in these bytes
    machine::Stores::current().writeObject(key, encodeAmf(data->toAmf()), [data] { data->setRevisionUnsaved(); });
    saved(key);
}

void LocalDataManager::clear(const std::string& key)
{
    cache_.erase(key);
    machine::Stores::current().removeObject(key);
}

} // namespace save
