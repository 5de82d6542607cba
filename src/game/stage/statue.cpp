#include "stage/statue.h"

#include "actors/player.h"
#include "base/random.h"
#include "frames/collider.h"
#include "frames/statue/statue_drop_unit_frame.h"
#include "frames/statue/statue_stage_frame.h"
#include "level/script.h"
#include "rules/physics.h"
#include "rules/rush_clock.h"
#include "space/collision_rect.h"
#include "space/quad_tree_plane.h"
#include "space/static_grid_plane.h"
#include "space/terrain_unmove_interaction.h"
#include "space/unmove_interaction.h"

namespace stage {

using frames::StatuePart;
using space::BaseInteraction;

namespace {

    constexpr StatuePart PARTS[] = { StatuePart::head, StatuePart::body, StatuePart::stage };
    constexpr int ENOUGH_HITS = 3;
    /// The knight's blade begins up to this many pixels in front of him, so he could strike past a statue that is close to
    /// him. To prevent this, the colliders of the statue's parts are wider by this on each side.
    constexpr double BLADE_BEGINS = 50;

} // namespace

StatueObject::StatueObject(rules::ILevel& level, base::Point place, Plinth plinth)
    : LevelObject(level, place, {}, level.planes().player, level.planes().collision)
    , frame_(std::make_shared<frames::StatueStageFrame>())
{
    addGraphic(frame_);
    const auto attack = std::make_shared<BaseInteraction>(rules::INTERACTION_ATTACK, BaseInteraction::SELF);
    for (const StatuePart part : PARTS) {
        space::RectCollider& collider = addCollider(frame_->collider(part));
        collider.addInwardAction(attack);
        base::Rectangle shape = collider.shape();
        shape.x -= BLADE_BEGINS;
        shape.width += 2 * BLADE_BEGINS;
        collider.setShape(shape);
    }
    foot_ = &addCollider(frames::makeCollider(rules::TEAM_ENEMY, frame_->setting(), "ground"));
    foot_->addInwardAction(attack);
    if (plinth == Plinth::solid) {
        addCollider(frame_->groundCollider())
            .addOutwardAction(std::make_shared<space::TerrainUnmoveInteraction>(rules::INTERACTION_WITH_GROUND, BaseInteraction::OPPONENT))
            .addOutwardAction(rules::INTERACTION_WITH_BOOST);
    }
}

void StatueObject::init()
{
    LevelObject::init();
    level_.planes().player->setIndexOf(graphics(), 0); // the statue is drawn behind a knight who stands at its foot
}

bool StatueObject::isMetBy(const actors::Player& knight, const base::Rectangle& overlap) const
{
    const double left = x() + foot_->shape().x;
    const double right = left + foot_->shape().width;
    const bool standsAtFoot = knight.x() >= left && knight.x() <= right;
    return standsAtFoot || (overlap.x < right && overlap.x + overlap.width > left);
}

void StatueObject::reactToInteraction(const space::Contact& contact)
{
    const auto* const knight = dynamic_cast<actors::Player*>(&contact.source);
    if (isBreaking_ || !knight || contact.interaction.code() != rules::INTERACTION_ATTACK || contact.interaction.target() != BaseInteraction::SELF)
        return;
    if (!isMetBy(*knight, contact.overlap))
        return;

    std::vector<StatuePart> loose;
    if (knight->isInAttack() && &contact.collider != foot_) {
        for (const StatuePart part : PARTS) {
            int& hits = hits_[static_cast<int>(part)];
            hits += frame_->collider(part).get() == &contact.collider;
            if (hits >= ENOUGH_HITS)
                loose.push_back(part);
        }
    } else if (knight->isBoosting()) {
        loose.assign(std::begin(PARTS), std::end(PARTS));
    } else {
        return;
    }
    if (!loose.empty())
        smokeAndBreak(base::getRandom(loose));
    level_.factories().createHitObject(x(), contact.overlap.middle());
    level_.view().hideComboValue();
}

void StatueObject::smokeAndBreak(StatuePart part)
{
    isBreaking_ = true;
    level_.rushClock().pauseTimer();
    level_.winGame();
    frame_->stopColliders();

    const base::Rectangle area = frame_->setting().getRect("entire");
    for (int i = 0; i < 5; ++i) {
        const double smokeX = x() + area.x + area.width * base::uniformRandom();
        const double smokeY = y() + area.y + area.height * base::uniformRandom();
        after(0.1 * i, [this, smokeX, smokeY] { level_.factories().createAir({ smokeX, smokeY }); });
    }
    constexpr double START = 0.5;
    after(START, [this, part] {
        after(frame_->aniBreak(part), [this, part] {
            const base::Point place = frame_->setting().getPosition(frames::lookOf(part).centerAnchor);
            script().addGameObject(script().create<StatuePartObject>(level_, part, position() + place));
        });
    });
}

StatuePartObject::StatuePartObject(rules::ILevel& level, StatuePart part, base::Point place)
    : LevelObject(level, place, {}, level.planes().player, level.planes().collision)
    , frame_(std::make_shared<frames::StatueDropUnitFrame>(part))
{
    addGraphic(frame_);
    addCollider(frame_->groundCollider()).addInwardAction(rules::INTERACTION_WITH_GROUND);
    level.planes().ground->addCollider(*frame_->groundCollider());
}

void StatuePartObject::init()
{
    LevelObject::init();
    frame_->aniBreaking();
    if (base::uniformRandom() > 0.5) { // it tilts slowly, then falls
        driftX_.setVelocity(script().timer(), -45, 3);
        driftY_.setVelocity(script().timer(), 15, 3);
        frame_->animTilt();
        after(3, [this] { isFalling_ = true; });
    } else {
        driftX_.setVelocity(script().timer(), 100, 1);
        isFalling_ = true;
    }
    driftX_.start();
    driftY_.start();
}

bool StatuePartObject::update()
{
    driftX_.update();
    driftY_.update();
    coordination().moveBy(driftX_.delta(), driftY_.delta() + (isFalling_ ? rules::GRAVITY : 0));
    if (y() > level_.lowerEdge()) // a fall into a pit counts as a landing
        land();
    return LevelObject::update();
}

void StatuePartObject::reactToInteraction(const space::Contact& contact)
{
    if (const auto* terrain = contact.as<space::TerrainUnmoveInteraction>())
        terrain->perform(coordination(), contact.overlap, *contact.collider.asTerrain());
    else if (const auto* push = contact.as<space::UnmoveInteraction>())
        push->perform(coordination(), contact.overlap, contact.collider);
    else
        return;
    land();
}

void StatuePartObject::land()
{
    if (isDone_)
        return;
    isDone_ = true;
    frame_->animTouchGround();
    level_.view().shakeScreen(shake_, 3, 0, 5);

    for (int i = 0; i < 3; ++i) {
        const double smokeX = x() + 20 - 40 * base::uniformRandom();
        const double smokeY = y() + 20 - 40 * base::uniformRandom();
        after(0.2 * i, [this, smokeX, smokeY] { level_.factories().createAir({ smokeX, smokeY }); });
    }
    after(0.5, [this] { level_.showCompleteGame(); });
}

} // namespace stage
