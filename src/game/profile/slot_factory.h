#pragma once

#include "save/slot_data.h"

namespace profile {

/// Makes a slot of the save as a new player has it. Returns null for slots that aren't used.
std::shared_ptr<save::LBaseSlotData> makeSlot(int slot);

} // namespace profile
