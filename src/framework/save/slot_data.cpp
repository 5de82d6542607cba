#include "save/slot_data.h"

namespace save {

AmfObject LBaseSlotData::toAmf() const
{
    AmfObject object { std::string(classAliasName()) };
    object.add("_slotID", { slotID_ });
    object.add("_key", { key_ });
    object.add("_hasSavedRevision", { true }); // as soon as it can be read again
    return object;
}

void LBaseSlotData::readAmf(const AmfObject& object)
{
    if (object.alias != classAliasName())
        throw DamagedSave("it holds \"" + object.alias + "\" instead of \"" + std::string(classAliasName()) + "\"");
    object.read("_key", key_);
}

} // namespace save
