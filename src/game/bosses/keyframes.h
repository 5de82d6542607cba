#pragma once

#include "base/geometry.h"
#include "catalog/sprite.h"

#include <optional>
#include <vector>

namespace bosses {

/// What a keyframe does to one layer: places it so many pixels from its initial place, shows another picture, or both.
struct LayerChange {
    int layer;
    std::optional<base::Point> offset = {};
    std::optional<catalog::Sprite> sprite = {}; ///< an empty name hides the layer
    double alpha = 1;
};

/// Makes the changes of one layer, for use in tables of keyframes. A picture is given by the last part of its name.
struct LayerWriter {
    int layer;
    const char* pictures; ///< as in "bossCow.psd/head/"

    consteval LayerChange operator()(const char* state, double alpha = 1) const
    {
        return { .layer = layer, .sprite = catalog::Sprite::find(pictures, state), .alpha = alpha };
    }
    consteval LayerChange operator()(const char* state, double dx, double dy, double alpha = 1) const
    {
        LayerChange change = (*this)(state, alpha);
        change.offset = base::Point { dx, dy };
        return change;
    }
    constexpr LayerChange at(double dx, double dy) const { return { .layer = layer, .offset = base::Point { dx, dy } }; }
    constexpr LayerChange hidden() const { return { .layer = layer, .sprite = catalog::Sprite() }; }
};

/// The look of a boss from `frame` on, until a later keyframe changes it.
template <class BossFrame>
struct Keyframe {
    using Hook = void (BossFrame::*)();

    Keyframe(int frame, std::vector<LayerChange> changes, std::initializer_list<Hook> hooks = {})
        : frame(frame)
        , changes(std::move(changes))
        , hooks(hooks)
    {
    }

    int frame;
    std::vector<LayerChange> changes;
    std::vector<Hook> hooks; ///< sounds, shots, colliders
};

/// One move of a boss. Its first keyframe is at 0.
template <class BossFrame>
struct Label {
    double length; ///< the length in frames
    std::vector<Keyframe<BossFrame>> keyframes;
};

} // namespace bosses
