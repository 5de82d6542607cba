#pragma once

#include "frames/ground_unit_frame.h"
#include "frames/pose.h"

#include <vector>

namespace frames {

/// One thing that a pose changes.
struct PoseStep {
    enum Kind {
        SPRITE, ///< `layers` show `sprite`
        LEGS, ///< shows `sprite` on the ground, else `inAir`; nothing changes if that sprite is empty or the legs are fixed
        FACE, ///< shows `face`
        FACE_IF_ANY,
        RELATIVE, ///< places `layers` at (x, y) from their usual places, turned by `rotation`
        HOLD, ///< places the weapon at (x, y) from its usual place, at its usual angle in the hand
        ABSOLUTE, ///< places `layers` at (x, y) from `anchor`, turned by `rotation`
        RAISE, ///< the weapon is held up at `anchor`, half a radian steeper than the arm
        MOVE, ///< moves `layers` by (x, y) from where they are
        FULL_CIRCLE, ///< places a weapon of `TYPE_FULL_CIRCLE` `x` pixels to the left of the hand's usual place
        SWING, ///< places a swung weapon at `anchor`; turns it by `x` if it is of `TYPE_HALF_CIRCLE`, else by `rotation`
        SWING_FLASH, ///< the trail shows the picture that belongs to the swung weapon
        HIDE,
        STRIKE, ///< the weapon hits, and its trail is visible
        SINK, ///< the whole figure stands lower by y
        STUN, ///< shows picture number x of the stars above the head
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
