#include "profile/player_slot.h"

#include "catalog/sounds.h"
#include "centres/default_game_center_manager.h"
#include "ui/gui_factories.h"

#include <algorithm>

namespace profile {

bool LCoinData::consume(double value)
{
    const bool isDone = LGroupConsumableData::consume(value);
    catalog::playSound(isDone ? catalog::SFX_Cashier : catalog::SFX_HitEnemy);
    if (!isDone)
        ui::createAlert("Not enough golds.", "Oops", { { "OK" } });
    return isDone;
}

LPlayerSlot& LPlayerSlot::current()
{
    return dynamic_cast<LPlayerSlot&>(*centres::DefaultGameCenterManager::CURRENT_MANAGER().getLocalSlot(SLOT_A));
}

bool LPlayerSlot::hasSavedRevision() const
{
    return LBaseSlotData::hasSavedRevision() && coins_.hasSavedRevision() && keys_.hasSavedRevision() && equipment_.hasSavedRevision();
}

void LPlayerSlot::setRevisionSaved()
{
    LBaseSlotData::setRevisionSaved();
    coins_.setRevisionSaved();
    keys_.setRevisionSaved();
    equipment_.setRevisionSaved();
}

save::AmfObject LPlayerSlot::toAmf() const
{
    save::AmfObject object = LBaseSlotData::toAmf();
    object.add("_dataList", { std::vector { coins_.toAmf(), keys_.toAmf(), equipment_.toAmf() } });
    return object;
}

void LPlayerSlot::readAmf(const save::AmfObject& object)
{
    LBaseSlotData::readAmf(object);
    std::vector<save::AmfObject> list;
    object.read("_dataList", list);
    for (save::LBaseSlotData* part : std::initializer_list<save::LBaseSlotData*> { &coins_, &keys_, &equipment_ }) {
        // A part that is missing stays as a new player has it.
        if (const auto stored = std::ranges::find(list, part->classAliasName(), &save::AmfObject::alias); stored != list.end())
            part->readAmf(*stored);
    }
}

} // namespace profile
