#pragma once

#include "save/slot_data.h"

namespace profile {

/// Makes what a new player has in a slot of the save; none for slots that aren't used.
std::shared_ptr<save::LBaseSlotData> makeSlot(int slot);

} // namespace profile
