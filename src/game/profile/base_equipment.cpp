/*
 * Derives from cost, set and the current equipment data whether an item is locked or bought, and
 * which name the player reads.
 */
#include "profile/base_equipment.h"

#include "profile/equipment_data.h"
#include "profile/set_names.h"

#include <cctype>

namespace profile {

bool BaseEquipment::isLocked() const
{
    return setName_ != NA && cost_ != 0 && !LEquipmentData::current().isUnlockSet(setName_);
}

bool BaseEquipment::isPurchased() const
{
    return cost_ == 0 || LEquipmentData::current().isPurchase(id_);
}

std::string BaseEquipment::displayName() const
{
    // Comes first, so that a locked set doesn't reveal its name.
    if (isLocked())
        return "???";
    if (name_ == "empty")
        return "-Empty-";
    if (setName_ == NA)
        return "Normal";
    std::string text(setName_);
    // `toupper` is undefined for negative characters, hence the cast.
    text[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(text[0])));
    return text;
}

} // namespace profile
