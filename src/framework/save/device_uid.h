#pragma once

#include "save/slot_data.h"

namespace save {

/// The id of this installation, made once.
class LDeviceUID : public LBaseSlotData {
public:
    explicit LDeviceUID(std::string key = {})
        : LBaseSlotData(std::move(key), DEVICE_SLOT_ID)
    {
    }

    /// Makes a new id.
    static std::shared_ptr<LDeviceUID> deviceUIDFactory();

    std::string_view classAliasName() const override { return "LocalData Device UID"; }
};

/// The id of this installation: 36 characters, the same at every start.
std::string deviceUID();

} // namespace save
