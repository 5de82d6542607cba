#pragma once

#include "frames/settings.h"
#include "frames/single_layer_frame.h"

namespace frames {

/// The spark of a shot that something has stopped.
class BulletHitFrame : public SingleLayerFrame {
public:
    explicit BulletHitFrame(std::uint32_t color, const Placement& start = {})
        : SingleLayerFrame(smallEffectSetting(), start)
        , color_(color)
    {
    }

    void animHit0() { setSprite("effect small.psd/hit/hit1", color_); }
    void animHit1() { setSprite("effect small.psd/hit/hit2", color_); }
    void animHit2() { setSprite("effect small.psd/hit/hit3", color_); }
    void animHit3() { setSprite("effect small.psd/hit/hit4", color_); }

private:
    std::uint32_t color_;
};

} // namespace frames
