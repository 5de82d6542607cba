/*
 * Pairs slot numbers with the classes that hold their data. The pairs must agree with the casts in
 * `LPlayerSlot::shared` and `LLevelSlot::shared`.
 */
#include "profile/slot_factory.h"

#include "profile/level_slot.h"
#include "profile/player_slot.h"

namespace profile {

std::shared_ptr<save::LBaseSlotData> makeSlot(int slot)
{
    switch (slot) {
    case save::LBaseSlotData::SLOT_A:
        return std::make_shared<LPlayerSlot>(slot);
    case save::LBaseSlotData::SLOT_B:
        return std::make_shared<LLevelSlot>(slot);
    default:
        return nullptr;
    }
}

} // namespace profile
