#pragma once

#include "base/current.h"
#include "save/slot_data.h"

#include <functional>
#include <memory>

namespace centres {

/// Through it the whole game reads and writes its save slots. Services that know players by name derive from it.
class DefaultGameCenterManager {
public:
    /// Makes the data of a slot that was never saved; none for slots that the game does not use.
    using SlotDataFactory = std::function<std::shared_ptr<save::LBaseSlotData>(int slot)>;

    explicit DefaultGameCenterManager(SlotDataFactory slotDataFactory);
    virtual ~DefaultGameCenterManager() = default;

    /// Throws while there is none.
    static DefaultGameCenterManager& CURRENT_MANAGER() { return base::Current<DefaultGameCenterManager>::get("Declare Game Center Manager before used."); }

    /// From memory after the first time. Everybody gets the same object.
    std::shared_ptr<save::LBaseSlotData> getLocalSlot(int slot);
    /// The next `getLocalSlot` makes a new one.
    void deleteLocalSlot(int slot);

    /// Writes the slot to the device as it stands now.
    void syncSlot(int slot);
    void syncAllSlots();
    /// The same for those that are not on the device as they stand.
    void syncChangedSlots();

private:
    static constexpr int MAX_SLOT = 3;

    SlotDataFactory slotDataFactory_;
    base::Current<DefaultGameCenterManager> current_ { *this, "Game center already exist." };
};

} // namespace centres
