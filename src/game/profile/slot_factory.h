#pragma once

#include "save/slot_data.h"

namespace profile {

/// What a new player has in a slot of the save; none for slots without a use.
std::shared_ptr<save::LBaseSlotData> makeSlot(int slot);

} // namespace profile
