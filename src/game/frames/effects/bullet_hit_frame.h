#pragma once

#include "frames/settings.h"
#include "frames/single_layer_frame.h"

namespace frames {

/// The spark of a shot that something has stopped.
class BulletHitFrame : public SingleLayerFrame {
public:
    static constexpr std::initializer_list<catalog::Sprite> PICTURES {
        "effect small.psd/hit/hit1", "effect small.psd/hit/hit2", "effect small.psd/hit/hit3", "effect small.psd/hit/hit4"
    };

    explicit BulletHitFrame(std::uint32_t color, const Placement& start = {})
        : SingleLayerFrame(smallEffectSetting(), start)
        , color_(color)
    {
    }

    void animHit0() { setSprite(PICTURES.begin()[0], color_); }
    void animHit1() { setSprite(PICTURES.begin()[1], color_); }
    void animHit2() { setSprite(PICTURES.begin()[2], color_); }
    void animHit3() { setSprite(PICTURES.begin()[3], color_); }

private:
    std::uint32_t color_;
};

} // namespace frames
