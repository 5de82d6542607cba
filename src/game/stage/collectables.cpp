#include "stage/collectables.h"

#include "actors/interactions.h"
#include "catalog/frame_resource.h"
#include "catalog/random.h"
#include "frames/settings.h"
#include "frames/units/collectable_frames.h"
#include "level/game_clip.h"
#include "rules/prices.h"
#include "space/quad_tree_plane.h"

namespace stage {

using space::BaseInteraction;

BaseCollectable::BaseCollectable(rules::ILevel& level, base::Point place, std::initializer_list<catalog::Sprite> sprites,
    std::shared_ptr<space::IInteraction> value)
    : BaseAnimatedObject(level, place, {}, level.planes().passiveObject, level.planes().collision)
    , collider_(frames::CollectableFrame(rules::TEAM_COLLECTABLE).collider())
{
    // The object itself reacts first, then the knight takes the value.
    addCollider(collider_).addOutwardAction(std::make_shared<BaseInteraction>(rules::INTERACTION_COLLECT, BaseInteraction::SELF));
    if (value)
        collider_->addOutwardAction(std::move(value));
    setupAnimation(std::make_shared<level::GameClip>(catalog::FrameResource::textures(sprites)), &frames::collectableSetting());
}

void BaseCollectable::reactToInteraction(const space::Contact& contact)
{
    if (contact.interaction.code() == rules::INTERACTION_COLLECT)
        collectNow();
}

void BaseCollectable::collectNow()
{
    if (isDisposed())
        return;
    createGainEffect();
    dispose();
}

Coin::Coin(rules::ILevel& level, base::Point place)
    : BaseCollectable(level, place, coinPictures,
        std::make_shared<actors::CoinInteraction>(rules::INTERACTION_COLLECT, BaseInteraction::OPPONENT, rules::SMALL_COIN_VALUE))
{
    animation()->advanceTime(catalog::RNG().random()); // so that coins do not turn in step
}

void Coin::createGainEffect()
{
    const base::Point place = globalPosition();
    level_.view().showAddCoinUIAnimation(place);
    if (!level_.factories().hasTooManyBombs() && (level_.isRushMode() || level_.isCursed()) && catalog::RNG().random() < 0.3)
        throwBomb();
    sparkle();
}

Key::Key(rules::ILevel& level, base::Point place)
    : BaseCollectable(level, place,
        { "collectable.psd/key/key1", "collectable.psd/key/key1", "collectable.psd/key/key1", "collectable.psd/key/key1",
            "collectable.psd/key/key1", "collectable.psd/key/key1", "collectable.psd/key/key2", "collectable.psd/key/key3",
            "collectable.psd/key/key4" },
        std::make_shared<actors::KeyInteraction>(rules::INTERACTION_COLLECT, BaseInteraction::OPPONENT))
{
}

void Key::createGainEffect()
{
    const base::Point place = globalPosition();
    level_.view().showAddKeyUIAnimation(place);
    sparkle();
}

} // namespace stage
