/*
 * Gives the identifier of this device, which is the key of a stored record; the factory makes one
 * with a new unique ID.
 */
#include "save/device_uid.h"

#include "base/text.h"
#include "save/local_data_manager.h"

namespace save {

std::shared_ptr<LDeviceUID> LDeviceUID::deviceUIDFactory()
{
    return std::make_shared<LDeviceUID>(base::newUniqueID());
}

std::string deviceUID()
{
    return LocalDataManager::CURRENT_MANAGER().loadOrReplace("LocalData Device UID", LDeviceUID::deviceUIDFactory)->key();
}

} // namespace save
