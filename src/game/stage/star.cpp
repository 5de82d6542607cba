#include "stage/star.h"

#include "actors/interactions.h"
#include "catalog/sounds.h"
#include "display/node_number.h"
#include "level/game_clip.h"
#include "rules/economy.h"
#include "space/collider.h"

namespace stage {

Star::Star(rules::ILevel& level, base::Point place)
    : BaseCollectable(level, place,
        { "collectable.psd/star/star1", "collectable.psd/star/star2", "collectable.psd/star/star3",
            "collectable.psd/star/star4", "collectable.psd/star/star5" },
        std::make_shared<actors::StarInteraction>(rules::INTERACTION_COLLECT, space::BaseInteraction::OPPONENT, 1))
{
}

void Star::reset(Reset type)
{
    BaseCollectable::reset(type);
    isBeingCollected_ = false;
    collider().setLifeCycle(-1);
    animation()->setFramesPerSecond(12);
    animation()->setScale(1);
    animation()->setAlpha(1);
}

void Star::collectNow()
{
    if (isBeingCollected_ || isDisposed())
        return;
    isBeingCollected_ = true;
    catalog::playSound(catalog::SFX_StarGain);
    level_.factories().createEmitter(position(), rules::Particles::gainStar);
    level_.revealLocation(position(), rules::MAP_STAR);
    collider().setLifeCycle(0);

    level::GameClip& clip = *animation();
    clip.setFramesPerSecond(30);
    const tween::Number scale = display::number(clip, display::Property::scale);
    const tween::Number alpha = display::number(clip, display::Property::alpha);
    course().add(0.25, { .duration = 0.45, .changes = { { scale, 2 } }, .ease = tween::elasticIn });
    course().call(0.7, [&clip] { clip.stop(); });
    course().add(1.5, { .duration = 0.3, .changes = { { alpha, 0 }, { scale, 0.2 } } });
    course().call(1.8, [this] { onAnimationComplete(); });
}

void Star::onAnimationComplete()
{
    const base::Point place = globalPosition();
    sparkle();
    if (level_.economy().collectStar())
        level_.view().showAddStarUIAnimation(place);
    else
        level_.view().showAddCoinUIAnimation(place);
    dispose();
}

} // namespace stage
