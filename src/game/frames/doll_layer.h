#pragma once

#include <cstdint>

namespace frames {

/// The layers of a ground unit, from the lowest to the topmost. They are bits, since poses move several at once. The left
/// hand holds the weapon, and the right hand holds the shield.
enum DollLayer : std::uint32_t {
    legImage = 1 << 0,
    leftHandImage = 1 << 1,
    bodyImage = 1 << 2,
    onBodyImage = 1 << 3,
    accessoryImage = 1 << 4,
    headImage = 1 << 5,
    faceImage = 1 << 6,
    onHeadImage = 1 << 7,
    rightHandImage = 1 << 8,
    onRightShoulderImage = 1 << 9,
    flashImage = 1 << 10,
    weaponImage = 1 << 11,
    shieldImage = 1 << 12,
    stunImage = 1 << 13,
    defenceImage = 1 << 14,

    groupBodyImage = bodyImage | onBodyImage | accessoryImage,
    groupHeadImage = headImage | faceImage | onHeadImage,
    groupLeftHandImage = leftHandImage | weaponImage,
    groupRightHandImage = rightHandImage | shieldImage,
};

} // namespace frames
