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
        (void)save(key, data); // what fails is logged, and tried again with the next save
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
    if (const auto aside = machine::Stores::current().setObjectAside(key); !aside)
        base::log("[WARNING] " + aside.error());
    std::shared_ptr<LBaseSlotData> fresh = dataFactory();
    (void)save(key, fresh);
    replaced(key);
    return fresh;
}

base::Result<base::Done> LocalDataManager::save(const std::string& key, std::shared_ptr<LBaseSlotData> data)
{
    cache_[key] = data;
    const auto outcome = machine::Stores::current().writeObject(key, encodeAmf(data->toAmf()));
    if (outcome) {
        data->setRevisionSaved();
        saved(key);
    } else
        base::log("[WARNING] " + outcome.error());
    return outcome;
}

void LocalDataManager::clear(const std::string& key)
{
    cache_.erase(key);
    if (const auto outcome = machine::Stores::current().removeObject(key); !outcome)
        base::log("[WARNING] " + outcome.error());
}

} // namespace save
