#pragma once

#include <cstdint>

namespace actors {

/// What others want to know of an object they meet. Bits, fixed for each class.
enum Trait : std::uint32_t {
    // What a hit by it is; each but the last has its immunity.
    SPIKE = 1 << 0,
    EXPLOSION = 1 << 1,
    FIRE = 1 << 2,
    FREEZE = 1 << 3,
    POISON = 1 << 4,
    /// Neither shields nor immunities help.
    UNPROTECTABLE = 1 << 5,
    SPECIAL_EFFECT = (1 << 6) - 1,

    /// Only special weapons hurt it.
    DISAPPEARED = 1 << 6,
    /// Whatever it touches is stunned for sure, if at all.
    SCREAM = 1 << 7,

    PLAYER = 1 << 8,
    BOSS = 1 << 9,
    /// Walks, with a paper doll.
    GROUND_UNIT = 1 << 10,
    FLYING_UNIT = 1 << 11,
    /// Walks on more than two legs.
    ANIMAL_UNIT = 1 << 12,
    UNIT = GROUND_UNIT | FLYING_UNIT | ANIMAL_UNIT,
    /// Ghosts and Death; ground units that float.
    FLOWING_UNIT = 1 << 13,
    /// A character to talk to.
    NPC = 1 << 14,
    /// Speaks, but never takes the jump key.
    SIGN = 1 << 15,

    BOMB = 1 << 16,
    LIQUID = 1 << 17,
    PLATFORM_MOVING = 1 << 18,
    /// Part of a rune wall.
    RUNE_BORDER = 1 << 19,
    /// Bombs do not set each other off.
    LARGE_EXPLOSION = 1 << 20,
    /// Flies on through a shield, unless the shield strikes back.
    BLADE = 1 << 21,
};

constexpr Trait operator|(Trait a, Trait b)
{
    return Trait(std::uint32_t(a) | std::uint32_t(b));
}

} // namespace actors
