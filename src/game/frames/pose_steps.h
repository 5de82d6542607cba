#pragma once

#include "frames/ground_unit_frame.h"
#include "frames/pose.h"

#include <vector>

namespace frames {

/// One thing that a pose changes.
struct PoseStep {
    enum Kind {
        SPRITE, ///< `layers` show `sprite`
        LEGS, ///< the legs show `sprite` on the ground and `inAir` off it; fixed legs and legs without a picture stay
        FACE, ///< shows `face`
        FACE_IF_ANY,
        RELATIVE, ///< `layers` stand (x, y) from their start, turned by `rotation`
        HOLD, ///< the weapon stands (x, y) from its start, turned as it lies in the hand
        ABSOLUTE, ///< `layers` stand (x, y) from `anchor`
        RAISE, ///< the weapon is held up at `anchor`, in line with the arm
        MOVE, ///< `layers` move on by (x, y)
        FULL_CIRCLE, ///< a full-circle weapon is held x to the left
        SWING, ///< a swung weapon stands at `anchor`, turned by x if it swings half a circle, else by `rotation`
        SWING_FLASH, ///< the trail takes the picture for a swung weapon
        HIDE,
        STRIKE, ///< the weapon hits, and its trail is seen
        SINK, ///< the whole figure stands lower by y
        STUN, ///< stars turn above the head: shows their picture number x
        GUARD, ///< the raised shield glows
    };

    Kind kind;
    std::uint32_t layers = 0;
    catalog::Sprite sprite = {};
    catalog::Sprite inAir = {};
    catalog::Sprite GroundUnitFrame::Faces::*face = nullptr;
    const char* anchor = nullptr;
    double x = 0;
    double y = 0;
    double rotation = 0;
};

const std::vector<PoseStep>& poseSteps(Pose pose);

} // namespace frames
