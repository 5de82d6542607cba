#pragma once

#include "profile/effects.h"
#include "rules/teams.h"
#include "space/unmove_interaction.h"

#include <cmath>

namespace actors {

/// A hit: what it takes, and what else it does to whom it meets.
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

    /// `profile::ABILITY_…` bits.
    std::uint32_t effects() const { return effects_; }
    void setEffects(std::uint32_t effects) { effects_ = effects; }

    /// Hurts those who can vanish.
    bool isNoDisappear() const { return effects_ & profile::ABILITY_NO_DISAPPEAR; }
    /// Breaks a raised shield instead of being blocked.
    bool isBreakShield() const { return effects_ & profile::ABILITY_BREAK_SHIELD; }
    bool isStun() const { return effects_ & profile::ABILITY_STUN; }
    /// Knocks back in full.
    bool isKnockback() const { return effects_ & profile::ABILITY_KNOCKBACK; }
    /// May take all hit points at once.
    bool isDeathTouch() const { return effects_ & profile::ABILITY_DEATH_TOUCH; }

private:
    std::uint32_t effects_;
};

/// The touch of a body. Other rules hold for it than for weapons.
class BodyDamageInteraction : public DamageInteraction {
public:
    using DamageInteraction::DamageInteraction;
};

/// A coin touches the knight, who takes so much.
class CoinInteraction : public space::NumericInteraction {
public:
    using NumericInteraction::NumericInteraction;
    /// It sounds like gain; whoever takes the coin counts it.
    bool perform() const;
};

class KeyInteraction : public CoinInteraction {
public:
    KeyInteraction(std::uint32_t code, Target target)
        : CoinInteraction(code, target, 1)
    {
    }
};

/// What a heart gives back.
class HPInteraction : public space::NumericInteraction {
public:
    using NumericInteraction::NumericInteraction;
    /// Tells whether it helped.
    bool perform(values::NumericProperty& hp, double lowerLimit = -NO_LIMIT, double upperLimit = NO_LIMIT) const;
};

/// What a star is worth. It counts itself.
class StarInteraction : public space::NumericInteraction {
public:
    using NumericInteraction::NumericInteraction;
};

/// A heavy block pushes aside what it touches, or down. What can do neither is crushed.
class DroppingCeilingUnmoveInteraction : public space::UnmoveInteraction {
public:
    DroppingCeilingUnmoveInteraction(std::uint32_t code, Target target)
        : UnmoveInteraction(code, NORMAL, target)
    {
    }
    bool perform(
        space::BaseCoordination& coordination, const space::CollisionRect& result, const space::RectCollider& collider) const override;
};

/// Tells the knight that he touches somebody to talk to, or something to open.
class SkipJumpActionInteraction : public space::BaseInteraction {
public:
    SkipJumpActionInteraction()
        : BaseInteraction(rules::INTERACTION_DIALOG, SELF)
    {
    }
};

} // namespace actors
