#include "actors/menu_treasure_unit.h"

#include "boxes/equipment_box.h"
#include "catalog/frame_resource.h"
#include "level/game_clip.h"
#include "profile/character_equip_info.h"
#include "profile/level_slot.h"

namespace actors {

namespace {

    const std::string UNLOCKED[] = { "Buy / Change Equipments." };
    const std::string LOCKED[] = { "Complete LEVEL 1B to unlock me." };

} // namespace

MenuTreasureUnit::MenuTreasureUnit(rules::ILevel& level, base::Point place)
    : MenuTreasureUnit(level, place, profile::LLevelSlot::current().isWardrobeOpen())
{
}

MenuTreasureUnit::MenuTreasureUnit(rules::ILevel& level, base::Point place, bool isUnlocked)
    : TreasureUnit(level, place,
        std::make_shared<level::GameClip>(catalog::FrameResource::textures({ "treasure.psd/treasure/storage" })),
        isUnlocked ? DialogInteraction::Hint::pressJump : DialogInteraction::Hint::none)
    , isUnlocked_(isUnlocked)
{
}

MenuTreasureUnit::~MenuTreasureUnit()
{
    if (!box_)
        return;
    box_->onCloseFunc = nullptr; // it would put the old pieces back, as after "Cancel"
    box_->dispose();
}

std::span<const std::string> MenuTreasureUnit::dialogs() const
{
    return isUnlocked_ ? UNLOCKED : LOCKED;
}

void MenuTreasureUnit::keyPressHandler()
{
    if (!isUnlocked_)
        return;
    auto& info = profile::CharacterEquipInfo::CURRENT_EQUIP_INFO();
    box_ = std::make_shared<boxes::EquipmentBox>();
    box_->onCloseFunc = [this, &info, before = info.currentEquipment()] {
        if (box_->isRightButtonTriggered()) {
            info.setEquipmentToPlayer();
        } else {
            info.setNewEquipment(before);
            info.apply();
        }
    };
    box_->show();
}

} // namespace actors
