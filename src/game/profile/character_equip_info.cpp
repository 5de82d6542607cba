#include "profile/character_equip_info.h"

#include "centres/default_game_center_manager.h"
#include "profile/armor.h"
#include "profile/equipment_data.h"
#include "profile/helmet.h"
#include "profile/shield.h"
#include "profile/weapon.h"

namespace profile {

CharacterEquipInfo::CharacterEquipInfo(const BaseSet& equipment)
{
    setCurrentEquipment(equipment);
    setNewEquipment(equipment);
}

std::uint32_t CharacterEquipInfo::getEffectCode(const BaseSet& set)
{
    const Shield* const shield = set.shieldInUse();
    return set.armor->effect() | set.helmet->effect() | set.weapon->effect() | (shield ? shield->effect() : 0);
}

void CharacterEquipInfo::setCurrentEquipment(const BaseSet& equipment)
{
    current_ = equipment;
    curProperties_ = calculateProperties(equipment);
}

void CharacterEquipInfo::setNewEquipment(const BaseSet& equipment)
{
    new_ = equipment;
    newProperties_ = calculateProperties(equipment);
}

void CharacterEquipInfo::setOneNewEquipment(const BaseEquipment& item)
{
    BaseSet equipment = current_;
    if (const auto* armor = item.as<Armor>())
        equipment.armor = armor;
    if (const auto* helmet = item.as<Helmet>())
        equipment.helmet = helmet;
    if (const auto* weapon = item.as<Weapon>())
        equipment.weapon = weapon;
    if (const auto* shield = item.as<Shield>())
        equipment.shield = shield;
    setNewEquipment(equipment);
}

void CharacterEquipInfo::apply()
{
    setCurrentEquipment(new_);
    LEquipmentData::current().recordPlayerEquipment(new_);
    centres::DefaultGameCenterManager::CURRENT_MANAGER().syncSlot(save::LBaseSlotData::SLOT_A);
}

void CharacterEquipInfo::cancel()
{
    setNewEquipment(current_);
}

bool CharacterEquipInfo::setEquipmentToPlayer()
{
    if (playerLives_.expired()) {
        apply();
        return !isOverWeight(new_);
    }
    const bool isWorn = wear_(new_);
    if (isWorn)
        apply();
    else
        cancel();
    return isWorn;
}

base::Connection CharacterEquipInfo::setPlayer(std::function<bool(const BaseSet&)> wear)
{
    auto lives = std::make_shared<bool>(true);
    playerLives_ = lives;
    wear_ = std::move(wear);
    return base::Connection(std::move(lives));
}

} // namespace profile
