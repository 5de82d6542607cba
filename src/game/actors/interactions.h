#pragma once

#include "profile/effects.h"
#include "rules/teams.h"
#include "space/unmove_interaction.h"

#include <cmath>

namespace actors {

/// A hit: the hit points that it takes, and what else it does.
class DamageInteraction : public space::NumericInteraction {
public:
    /// The damage may be given with either sign; `value` is the change of hit points, never above 0.
    DamageInteraction(std::uint32_t code, Target target, double damage, std::uint32_t effects = 0)
        : NumericInteraction(code, target, -std::abs(damage))
        , effects_(effects)
    {
    }
    DamageInteraction(Target target, double damage, std::uint32_t effects = 0)
        : DamageInteraction(rules::INTERACTION_ATTACK, target, damage, effects)
    {
    }

    void setDamage(double damage) { setValue(-std::abs(damage)); }

    /// What else the hit does, as `profile::ABILITY_…` bits.
    std::uint32_t effects() const { return effects_; }
    void setEffects(std::uint32_t effects) { effects_ = effects; }

    /// Whether it also hurts ghosts and Death, as only special weapons do.
    bool isNoDisappear() const { return effects_ & profile::ABILITY_NO_DISAPPEAR; }
    /// Whether it breaks a raised shield instead of being blocked.
    bool isBreakShield() const { return effects_ & profile::ABILITY_BREAK_SHIELD; }
    bool isStun() const { return effects_ & profile::ABILITY_STUN; }
    /// Whether it knocks back with full force.
    bool isKnockback() const { return effects_ & profile::ABILITY_KNOCKBACK; }
    /// Whether it may take all hit points at once.
    bool isDeathTouch() const { return effects_ & profile::ABILITY_DEATH_TOUCH; }

private:
    std::uint32_t effects_;
};

/// The touch of a body, for which other rules hold than for weapons.
class BodyDamageInteraction : public DamageInteraction {
public:
    using DamageInteraction::DamageInteraction;
};

/// The touch of a coin, with the amount that the knight gains.
class CoinInteraction : public space::NumericInteraction {
public:
    using NumericInteraction::NumericInteraction;
    /// Plays the sound of a gain. The coin is counted elsewhere.
    bool perform() const;
};

class KeyInteraction : public CoinInteraction {
public:
    KeyInteraction(std::uint32_t code, Target target)
        : CoinInteraction(code, target, 1)
    {
    }
};

/// The health that a heart gives back.
class HPInteraction : public space::NumericInteraction {
public:
    using NumericInteraction::NumericInteraction;
    /// Heals. Returns whether the hit points have changed.
    bool perform(values::NumericProperty& hp, double lowerLimit = -NO_LIMIT, double upperLimit = NO_LIMIT) const;
};

/// The touch of a star, with its value.
class StarInteraction : public space::NumericInteraction {
public:
    using NumericInteraction::NumericInteraction;
};

/// A heavy block pushes what it touches aside or down. An object that can't give way is crushed.
class DroppingCeilingUnmoveInteraction : public space::UnmoveInteraction {
public:
    DroppingCeilingUnmoveInteraction(std::uint32_t code, Target target)
        : UnmoveInteraction(code, NORMAL, target)
    {
    }
    bool perform(
        space::BaseCoordination& coordination, const space::CollisionRect& result, const space::RectCollider& collider) const override;
};

/// Tells the knight that he touches a character or a chest, and that the jump key is meant for it.
class SkipJumpActionInteraction : public space::BaseInteraction {
public:
    SkipJumpActionInteraction()
        : BaseInteraction(rules::INTERACTION_DIALOG, SELF)
    {
    }
};

} // namespace actors
