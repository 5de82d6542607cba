#pragma once

#include "values/numeric_property.h"

#include <cstdint>
#include <limits>

namespace space {

class IGameObject;
class RectCollider;
struct CollisionRect;

/// What one collider does to another when they meet. The reacting object decides what it means, by its kind.
class BaseInteraction {
public:
    /// Who reacts.
    enum Target : std::uint32_t {
        NONE = 0, ///< nobody: the code only lets the other collider's interactions fire
        SELF = 1, ///< the owner of the collider that carries the interaction
        OPPONENT = 2 ///< the owner of the other collider
    };

    /// The code is a single bit, except with the target `NONE`.
    explicit BaseInteraction(std::uint32_t code, Target target = NONE);
    virtual ~BaseInteraction() = default;

    std::uint32_t code() const { return code_; }
    Target target() const { return target_; }
    /// Counts for the colliders that get the interaction from then on.
    void setTarget(Target target) { target_ = target; }

private:
    std::uint32_t code_;
    Target target_;
};

/// What reaches an object when colliders meet.
struct Contact {
    IGameObject& source; ///< the other object
    RectCollider& collider; ///< the one that carries the interaction
    BaseInteraction& interaction;
    const CollisionRect& overlap; ///< as seen from the object that reacts

    /// The interaction, if it is of this kind.
    template <class Kind>
    Kind* as() const { return dynamic_cast<Kind*>(&interaction); }
};

/// An interaction that carries a number: damage, coins, health. Its `value` can be bound, limited and animated.
class NumericInteraction : public BaseInteraction, public values::NumericProperty {
public:
    NumericInteraction(std::uint32_t code, Target target, double value = 0);

    static constexpr double NO_LIMIT = std::numeric_limits<double>::max();

    /// Adds the number, held between the limits, to the property. Tells whether the property changed.
    bool perform(values::NumericProperty& property, double lowerLimit = -NO_LIMIT, double upperLimit = NO_LIMIT) const;
};

} // namespace space
