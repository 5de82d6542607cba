#include "save/device_uid.h"

#include "base/text.h"
#include "save/local_data_manager.h"

namespace save {

std::string deviceUID()
{
    return LocalDataManager::CURRENT_MANAGER()
        .loadOrReplace("LocalData Device UID", [] { return std::make_shared<LDeviceUID>(base::newUniqueID()); })
        ->key();
}

} // namespace save
