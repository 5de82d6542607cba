/*
 * Keeps the state of one life of an object that can be hit: hit points, effects, stun and the face
 * it shows. reset() clears what the last life left behind and counts the new one. update() moves
 * the object first and looks for death last, so a hit only lowers the hit points and the dying
 * starts in update().
 */
#include "actors/base_object.h"

#include "actors/shield_marks.h"
#include "catalog/frame_resource.h"
#include "display/texture_clip.h"
#include "level/script.h"

namespace actors {

BaseObject::BaseObject(rules::ILevel& level, base::Point place, Trait traits, space::BasePlane* graphicsDisplayAt,
    space::BaseCollisionPlane* collidersDisplayAt)
    : LevelObject(level, place, traits, graphicsDisplayAt, collidersDisplayAt)
{
    addPreCycle(abilities_);
    addPreCycle(immunities_);
    addPreCycle(hp_);
}

BaseObject::~BaseObject() = default;

void BaseObject::setAbilitiesAndImmunities(std::uint32_t effects)
{
    abilities_.deactivateAll();
    immunities_.deactivateAll();
    for (int i = 0; i < profile::NUM_EFFECTS; ++i) {
        // Each effect is one bit: at i = 3 it is 8, which goes to immunities_ if ALL_IMMUNITIES
        // contains it and to abilities_ otherwise.
        const std::uint32_t effect = 1u << i;
        values::EnhancementCollection& group = effect & profile::ALL_IMMUNITIES ? immunities_ : abilities_;
        if (effects & effect)
            group.setEnhancement(std::make_unique<values::BaseEnhancement>(effect, values::BaseEnhancement::YIELDING));
        else if (values::BaseEnhancement* old = group.getEnhancement(effect))
            old->dispose(); // otherwise it would be active again after a reset
    }
}

void BaseObject::setMaximumHp(double value)
{
    // This must be read before the range changes. An object at 3 of 10 that gets a maximum of 20
    // ends at 20, but one at 0 stays at 0.
    const bool isDead = hp_.value() <= 0;
    hp_.setSubvalues(0, value, value);
    hp_.setDefaultValue(value);
    hp_.setValue(isDead ? 0 : value);
}

void BaseObject::reset(Reset type)
{
    flashing_.clear();
    knockbackSpeedX_.stop();
    knockbackSpeedY_.stop();
    stepOverSpeedX_.stop();
    stepOverSpeedY_.stop();
    stunEnd();
    isUnderProtection_ = false;
    isDying_ = false;
    damagedFaceSteps_ = 0;
    ++numReset_;
    // vanish() leaves the height at 0, and a blink that was cut off may leave the picture pale.
    coordination().setScale(1);
    graphics().setAlpha(1);
    LevelObject::reset(type);
}

bool BaseObject::update()
{
    LevelObject::update();
    updateChangeFace();
    // reactToEffect() ties a frozen object to the ice, so it has to come loose once the ice is no
    // longer active.
    if (const space::BaseCoordination* followed = coordination().snapTo();
        followed && followed->registry() && !followed->registry()->isActivated())
        coordination().unsnap();
    if (allowDeath())
        deathNow();
    return true;
}

void BaseObject::updateChangeFace()
{
    if (hp_.value() == 0)
        return;
    if (damagedFaceSteps_ > 0) {
        --damagedFaceSteps_;
        showDamagedFace();
    } else if (isPlayerLowHp()) {
        showLowHpFace();
    }
}

void BaseObject::stunNow()
{
    if (!is(UNIT))
        return;
    if (!stunImage_) {
        using catalog::FrameResource;
        stunImage_ = std::make_shared<display::TextureClip>(FrameResource::textures({ "effect small.psd/stun/stun1",
            "effect small.psd/stun/stun2", "effect small.psd/stun/stun3", "effect small.psd/stun/stun4" }));
        stunImage_->pivotOnMiddle();
        stunImage_->setY(-1.75 * body().height());
        stunImage_->setAlpha(1);
        addGraphic(stunImage_);
    }
    isStunning_ = true;
    stunImage_->setVisible(true);
    stunImage_->play();
    script().juggler().add(*stunImage_);
    after(2, [this] { stunEnd(); });
}

void BaseObject::stunEnd()
{
    isStunning_ = false;
    // reset() also comes here for objects that were never stunned and have no image yet.
    if (!stunImage_)
        return;
    stunImage_->stop();
    stunImage_->setVisible(false);
    script().juggler().remove(*stunImage_);
}

} // namespace actors
