/*
 * Runs a character who speaks to the knight through an enlarged body collider and may open a
 * pop-up box. A dialog contact speaks his lines, reveals his mark if he has one and then calls
 * answer(), which opens the box if the jump key is pressed. Deactivation and disposal both go
 * through closeAll(), which closes the dialog and the box.
 */
#include "actors/base_npc_unit.h"

#include "actors/death.h"
#include "frames/units/npc_frames.h"
#include "keys/key_recorder.h"
#include "space/terrain_unmove_interaction.h"

namespace actors {

namespace {

    /// The skin colours of a character. Only `NPCDeath` has no `NPCFrame`.
    const BaseGroundUnit::SkinColors& skinOf(const frames::GroundUnitFrame& frame)
    {
        return dynamic_cast<const frames::NPCFrame*>(&frame) ? BaseGroundUnit::SKIN_HUMAN : BaseGroundUnit::SKIN_DEATH;
    }

} // namespace

// The dialog hint reads nature_, since the parameter has been moved from by then. So nature_ must
// stay declared before dialogInteraction_ in the class.
BaseNPCUnit::BaseNPCUnit(rules::ILevel& level, const std::shared_ptr<frames::GroundUnitFrame>& frame, const profile::EnemySet& set,
    base::Point place, Nature nature)
    : BaseGroundUnit(level, frame, skinOf(*frame), NPC, place, level.planes().passiveObject, &set)
    , nature_(std::move(nature))
    , place_ { place }
    , dialogInteraction_(std::make_shared<DialogInteraction>(
          level, nature_.responseBox.show ? DialogInteraction::Hint::pressJump : DialogInteraction::Hint::none))
{
    graphics().setPivotY(nature_.lift);
    // The knight can talk to him from some steps away.
    space::RectCollider& body = *image().bodyCollider();
    body.offset(2.5);
    body.inflate(40, 10);
    body.addInwardAction(dialogInteraction_);
}

BaseNPCUnit::~BaseNPCUnit()
{
    if (nature_.responseBox.node)
        nature_.responseBox.node->removeFromParent();
}

void BaseNPCUnit::setActivated(bool value)
{
    BaseGroundUnit::setActivated(value);
    if (!value)
        closeAll();
}

bool BaseNPCUnit::update()
{
    dialogInteraction_->update();
    return BaseGroundUnit::update();
}

void BaseNPCUnit::dispose()
{
    BaseGroundUnit::dispose();
    closeAll();
}

void BaseNPCUnit::closeAll()
{
    dialogInteraction_->close();
    // A character without a box has empty functions here, and calling an empty std::function
    // throws.
    if (nature_.responseBox.close)
        nature_.responseBox.close();
}

void BaseNPCUnit::reactToInteraction(const space::Contact& contact)
{
    // Only terrain contacts go on to the base class. A DamageInteraction matches neither branch
    // and is dropped, which keeps him from being hurt.
    if (contact.as<space::TerrainUnmoveInteraction>()) {
        BaseGroundUnit::reactToInteraction(contact);
    } else if (auto* dialog = contact.as<DialogInteraction>()) {
        dialog->perform(nature_.dialogs, *this, contact.collider);
        if (auto* death = dynamic_cast<Death*>(level_.currentDeath()))
            death->waitPolitely();
        if (nature_.mark)
            level_.revealLocation(place_, *nature_.mark);
        answer();
    }
}

void BaseNPCUnit::answer()
{
    if (level_.recorder().isPressed(level_.keys().jump))
        keyPressHandler();
}

void BaseNPCUnit::keyPressHandler()
{
    if (nature_.responseBox.show)
        nature_.responseBox.show();
}

} // namespace actors
