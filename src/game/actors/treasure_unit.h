#pragma once

#include "actors/base_animated_object.h"
#include "actors/speech_bubble.h"

namespace actors {

/// A chest. It takes a key and gives coins, and sometimes a bomb. In a run against the clock it opens by itself, and there
/// are only bombs in it.
class TreasureUnit : public BaseAnimatedObject {
public:
    TreasureUnit(rules::ILevel& level, base::Point place);

    void setActivated(bool value) override;
    bool update() override;
    void reactToInteraction(const space::Contact& contact) override;

private:
    void open();
    void spawnCoins();
    void tellKeyIsNeeded();

    space::RectCollider* collider_;
    SpeechBubble bubble_ { *this };
    bool isOpened_ = false;
};

} // namespace actors
