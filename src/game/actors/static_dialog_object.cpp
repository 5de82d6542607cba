/*
 * A sign that speaks to the knight through a DialogInteraction on its collider. A contact leads to
 * reactToInteraction(), which picks the line for the device in use and passes it on, while
 * update() drives the dialog in between. A photo reacts only once the boss is beaten.
 */
#include "actors/static_dialog_object.h"

#include "actors/base_object.h"
#include "keys/key_recorder.h"
#include "rules/knight.h"
#include "rules/teams.h"
#include "space/plane.h"
#include "space/quad_tree_plane.h"

#include <utility>

namespace actors {

StaticDialogObject::StaticDialogObject(
    rules::ILevel& level, const base::Rectangle& picture, Text text, DialogInteraction::Setting setting, Kind kind)
    : LevelObject(level, { picture.middle().x, picture.y }, SIGN, level.planes().terrain, level.planes().collision)
    , text_(std::move(text))
    , kind_(kind)
    , collider_(&addCollider(std::make_shared<space::RectCollider>(rules::TEAM_NPC, picture.width, picture.height)))
    , dialogInteraction_(std::make_shared<DialogInteraction>(level, std::move(setting)))
{
    // The object's place is the middle of the picture's top edge. For a picture at x = 100 with a
    // width of 80 that is 140, and -40 brings the collider back to 100.
    collider_->setX(-picture.width / 2);
    collider_->addInwardAction(dialogInteraction_);
}

// Without a current boss this is false, so a photo can't be read then either.
bool StaticDialogObject::isBossBeaten() const
{
    actors::BaseObject* boss = level_.currentBoss();
    return boss && boss->hp().value() <= 0;
}

std::string StaticDialogObject::line() const
{
    switch (level_.recorder().device()) {
    case keys::KeyRecorder::Device::keyboard:
        // forKeys has to be set: calling an empty std::function throws.
        return text_.forKeys();
    case keys::KeyRecorder::Device::pad:
        return text_.forPad;
    default:
        return text_.forFingers;
    }
}

void StaticDialogObject::setActivated(bool value)
{
    LevelObject::setActivated(value);
    if (!value)
        dialogInteraction_->close();
}

bool StaticDialogObject::update()
{
    // The collider is switched only when its state differs from the boss's, which also works
    // backwards if a living boss is there again.
    if (kind_ == Kind::photo && collider_->isSwitchedOn() != isBossBeaten()) {
        if (isBossBeaten())
            collider_->switchOn();
        else
            collider_->switchOff();
    }
    dialogInteraction_->update();
    return LevelObject::update();
}

void StaticDialogObject::reactToInteraction(const space::Contact& contact)
{
    // The constructor leaves the collider as it is, so a contact could come before update() has
    // switched it off.
    if (kind_ == Kind::photo && !isBossBeaten())
        return;
    auto* const dialog = contact.as<DialogInteraction>();
    if (!dialog || !level_.knight() || !level_.knight()->coordination().isStickOnGround())
        return;
    constexpr double EMPTY_TOP = 0.5; // the empty share at the top of the picture
    // After the exchange said_ holds the new line and before the old one. The open dialog still
    // shows the old one, so it must close before perform() gets the new.
    if (const std::string before = std::exchange(said_, line()); said_ != before)
        dialog->close(); // the player has chosen other keys, or uses another device now
    dialog->perform({ &said_, 1 }, *this, contact.collider, EMPTY_TOP);
}

} // namespace actors
