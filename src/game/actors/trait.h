#pragma once

#include <cstdint>

namespace actors {

/// What others want to know about an object that they meet. Traits are bits, and fixed for each class.
enum Trait : std::uint32_t {
    // These are the kinds of hits that shields don't stop. There is an immunity to each kind but `UNPROTECTABLE`.
    SPIKE = 1 << 0,
    EXPLOSION = 1 << 1,
    FIRE = 1 << 2,
    FREEZE = 1 << 3,
    POISON = 1 << 4,
    /// Neither shields nor immunities help against it.
    UNPROTECTABLE = 1 << 5,
    SPECIAL_EFFECT = (1 << 6) - 1,

    /// Only special weapons hurt it.
    DISAPPEARED = 1 << 6,
    /// It always stuns; other hits do so only by chance.
    SCREAM = 1 << 7,

    PLAYER = 1 << 8,
    BOSS = 1 << 9,
    /// It wears equipment.
    GROUND_UNIT = 1 << 10,
    FLYING_UNIT = 1 << 11,
    /// It walks on more than two legs.
    ANIMAL_UNIT = 1 << 12,
    UNIT = GROUND_UNIT | FLYING_UNIT | ANIMAL_UNIT,
    /// It is a ghost or Death: a ground unit that floats.
    FLOWING_UNIT = 1 << 13,
    /// It is a character to talk to.
    NPC = 1 << 14,
    /// It is a sign to read. The knight can jump in front of it, unlike in front of characters and chests, which take the
    /// jump key.
    SIGN = 1 << 15,

    BOMB = 1 << 16,
    LIQUID = 1 << 17,
    PLATFORM_MOVING = 1 << 18,
    /// It is a part of a rune wall.
    RUNE_BORDER = 1 << 19,
    /// Bombs ignore it. They are immune to explosions anyway, and would only show the mark of a blocked hit.
    LARGE_EXPLOSION = 1 << 20,
    /// It flies on through a shield, unless the shield strikes back.
    BLADE = 1 << 21,
};

constexpr Trait operator|(Trait a, Trait b)
{
    return Trait(std::uint32_t(a) | std::uint32_t(b));
}

} // namespace actors
