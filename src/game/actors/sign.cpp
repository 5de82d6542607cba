#include "actors/sign.h"

#include "actors/base_object.h"
#include "keys/key_recorder.h"
#include "rules/knight.h"
#include "rules/teams.h"
#include "space/interaction.h"
#include "space/plane.h"
#include "space/quad_tree_plane.h"

namespace actors {

Sign::Sign(rules::ILevel& level, const base::Rectangle& picture, Text text, SpeechBubble::Setting setting, Kind kind)
    : LevelObject(level, { picture.x + picture.width / 2, picture.y }, SIGN, level.planes().terrain, level.planes().collision)
    , text_(std::move(text))
    , kind_(kind)
    , collider_(&addCollider(std::make_shared<space::RectCollider>(rules::TEAM_NPC, picture.width, picture.height)))
    , bubble_(*this, std::move(setting))
{
    collider_->setX(-picture.width / 2);
    collider_->addInwardAction(std::make_shared<space::BaseInteraction>(rules::INTERACTION_DIALOG, space::BaseInteraction::SELF));
}

bool Sign::isBossBeaten() const
{
    actors::BaseObject* boss = level_.currentBoss();
    return boss && boss->hp().value() <= 0;
}

void Sign::setActivated(bool value)
{
    LevelObject::setActivated(value);
    if (!value)
        bubble_.close();
}

bool Sign::update()
{
    if (kind_ == Kind::photo && collider_->isSwitchedOn() != isBossBeaten())
        collider_->isSwitchedOn() ? collider_->switchOff() : collider_->switchOn();
    bubble_.update();
    return LevelObject::update();
}

void Sign::reactToInteraction(const space::Contact& contact)
{
    if (kind_ == Kind::photo && !isBossBeaten())
        return;
    if (contact.interaction.code() == rules::INTERACTION_DIALOG && level_.knight() && level_.knight()->coordination().isStickOnGround())
        bubble_.speak({ &(level_.recorder().device() == keys::KeyRecorder::Device::keyboard ? text_.forKeys : text_.forButtons), 1 });
}

} // namespace actors
