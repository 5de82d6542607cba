/*
 * A chest that offers the equipment box to the knight. Contact with its collider makes the bubble
 * speak, and the jump key opens the box if the chest is unlocked. The box reports back through
 * onCloseFunc, which either keeps the new equipment or restores what was worn before.
 */
#include "actors/storage_chest.h"

#include "boxes/equipment_box.h"
#include "catalog/frame_resource.h"
#include "display/texture_clip.h"
#include "frames/collider.h"
#include "frames/settings.h"
#include "keys/key_recorder.h"
#include "profile/character_equip_info.h"
#include "profile/level_slot.h"
#include "rules/teams.h"
#include "space/interaction.h"
#include "space/plane.h"
#include "space/quad_tree_plane.h"

namespace actors {

namespace {

    const std::string UNLOCKED[] = { "Buy / Change Equipments." };
    const std::string LOCKED[] = { "Complete LEVEL 1B to unlock me." };

} // namespace

// The lock is read once, so a chest that is already there doesn't change. bubble_ takes its hint
// from isUnlocked_, which therefore has to stay declared before it.
StorageChest::StorageChest(rules::ILevel& level, base::Point place)
    : BaseAnimatedObject(level, place, {}, level.planes().passiveObject, level.planes().collision)
    , isUnlocked_(profile::LLevelSlot::current().isWardrobeOpen())
    , bubble_(*this, isUnlocked_ ? SpeechBubble::Hint::pressJump : SpeechBubble::Hint::none)
{
    setupAnimation(std::make_shared<display::TextureClip>(catalog::FrameResource::textures({ "treasure.psd/treasure/storage" })),
        &frames::treasureSetting());
    addCollider(frames::makeCollider(rules::TEAM_NPC, frames::treasureSetting().getRect("body")))
        .addInwardAction(std::make_shared<space::BaseInteraction>(rules::INTERACTION_DIALOG, space::BaseInteraction::SELF));
}

StorageChest::~StorageChest()
{
    if (!box_)
        return;
    // The callback holds a plain pointer to this chest, so it is taken off before the box is
    // disposed of.
    box_->onCloseFunc = nullptr; // only "Cancel" puts the old pieces back
    box_->dispose();
}

void StorageChest::setActivated(bool value)
{
    BaseAnimatedObject::setActivated(value);
    if (!value)
        bubble_.close();
}

bool StorageChest::update()
{
    bubble_.update();
    return BaseAnimatedObject::update();
}

void StorageChest::reactToInteraction(const space::Contact& contact)
{
    if (contact.interaction.code() != rules::INTERACTION_DIALOG)
        return;
    // Both lists must have the same length: otherwise the two arrays would decay to pointers,
    // which don't convert to a span.
    bubble_.speak(isUnlocked_ ? UNLOCKED : LOCKED);
    if (isUnlocked_ && level_.recorder().isPressed(level_.keys().jump))
        open();
}

void StorageChest::open()
{
    auto& info = profile::CharacterEquipInfo::CURRENT_EQUIP_INFO();
    box_ = std::make_shared<boxes::EquipmentBox>();
    // The equipment is noted when the box opens, before the player can change it there. Closing by
    // any way but the right button takes the second branch and puts it back. The callback reads
    // box_, so box_ must still hold this box when it closes.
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
