#include "actors/npc.h"

#include "frames/units/npc_frames.h"
#include "keys/key_recorder.h"
#include "rules/knight.h"
#include "space/interaction.h"
#include "space/terrain_unmove_interaction.h"

namespace actors {

namespace {

    /// Death is among the characters, too.
    const BaseGroundUnit::SkinColors& skinOf(const frames::GroundUnitFrame& frame)
    {
        return dynamic_cast<const frames::NPCFrame*>(&frame) ? BaseGroundUnit::SKIN_HUMAN : BaseGroundUnit::SKIN_DEATH;
    }

} // namespace

NPCUnit::NPCUnit(rules::ILevel& level, const std::shared_ptr<frames::GroundUnitFrame>& frame, const profile::EnemySet& set, base::Point place,
    Nature nature)
    : BaseGroundUnit(level, frame, skinOf(*frame), NPC, place, level.planes().passiveObject, &set)
    , nature_(std::move(nature))
    , place_ { place }
    , bubble_(*this, nature_.box.show ? SpeechBubble::Hint::pressJump : SpeechBubble::Hint::none)
{
    graphics().setPivotY(nature_.lift);
    // One can talk to him from some steps away.
    space::RectCollider& body = *image().bodyCollider();
    body.offset(2.5);
    body.inflate(40, 10);
    body.addInwardAction(std::make_shared<space::BaseInteraction>(rules::INTERACTION_DIALOG, space::BaseInteraction::SELF));
}

NPCUnit::~NPCUnit()
{
    if (nature_.box.node)
        nature_.box.node->removeFromParent();
}

void NPCUnit::setActivated(bool value)
{
    BaseGroundUnit::setActivated(value);
    if (!value)
        closeAll();
}

bool NPCUnit::update()
{
    bubble_.update();
    return BaseGroundUnit::update();
}

void NPCUnit::dispose()
{
    BaseGroundUnit::dispose();
    closeAll();
}

void NPCUnit::closeAll()
{
    bubble_.close();
    if (nature_.box.close)
        nature_.box.close();
}

void NPCUnit::reactToInteraction(const space::Contact& contact)
{
    if (contact.as<space::TerrainUnmoveInteraction>()) {
        BaseGroundUnit::reactToInteraction(contact);
        return;
    }
    if (contact.interaction.code() != rules::INTERACTION_DIALOG)
        return;
    bubble_.speak(nature_.lines);
    if (nature_.mark)
        level_.revealLocation(place_, *nature_.mark);
    if (nature_.isHealing)
        level_.knight()->healNow();
    else if (nature_.box.show && level_.recorder().isPressed(level_.keys().jump))
        nature_.box.show();
}

} // namespace actors
