#pragma once

#include "values/numeric_property.h"

#include <cstdint>
#include <functional>
#include <limits>
#include <type_traits>

namespace space {

class IGameObject;
class RectCollider;
struct CollisionRect;

/// What one collider does to another when they meet. The object that reacts decides by the type of the interaction what
/// happens.
class IInteraction {
public:
    /// The object that reacts.
    enum Target : std::uint32_t {
        NONE = 0, ///< nobody: the interaction only has a code, which triggers matching interactions of the other collider
        SELF = 1, ///< the owner of the collider that carries the interaction
        OPPONENT = 2 ///< the owner of the other collider
    };

    IInteraction(std::uint32_t code, Target target)
        : code_(code)
        , target_(target)
    {
    }
    virtual ~IInteraction() = default;

    /// The interaction has no effect unless one collider sends this code and the other accepts it.
    std::uint32_t code() const { return code_; }
    Target target() const { return target_; }
    /// Sets the object that reacts. If the target was `NONE` when the interaction was added to a collider, this has no
    /// effect there: the collider has kept only the code.
    void setTarget(Target target) { target_ = target; }

protected:
    IInteraction(const IInteraction&) = default;
    IInteraction& operator=(const IInteraction&) = default;

private:
    std::uint32_t code_;
    Target target_;
};

/// An interaction without data besides its code. The code is a single bit, except with the target `NONE`.
class BaseInteraction : public IInteraction {
public:
    explicit BaseInteraction(std::uint32_t code, Target target = NONE);
};

/// The contact to which an object reacts.
struct Contact {
    IGameObject& source; ///< the other object
    RectCollider& collider; ///< the one that carries the interaction
    IInteraction& interaction;
    const CollisionRect& overlap; ///< as seen from the object that reacts

    /// The interaction, if it is of this kind.
    template <class Kind>
    Kind* as() const { return dynamic_cast<Kind*>(&interaction); }
};

/// An interaction that carries a number: damage, coins, health. Its `value` can be bound, limited and animated.
class NumericInteraction : public IInteraction, public values::NumericProperty {
public:
    NumericInteraction(std::uint32_t code, Target target, double value = 0);
    NumericInteraction(const NumericInteraction& other);

    static constexpr double NO_LIMIT = std::numeric_limits<double>::max();

    /// Adds the number to the property. The limits apply to the number that is added, not to the sum. Returns whether the
    /// property has changed.
    bool perform(values::NumericProperty& property, double lowerLimit = -NO_LIMIT, double upperLimit = NO_LIMIT) const;
    /// Does the same for any number of an object. `get` and `set` are the members that read and write it.
    template <class Object, class Getter, class Setter>
    requires std::is_member_pointer_v<Getter>
    bool perform(Object& object, Getter get, Setter set, double lowerLimit = -NO_LIMIT, double upperLimit = NO_LIMIT) const
    {
        const double before = std::invoke(get, object);
        std::invoke(set, object, before + valueWithin(lowerLimit, upperLimit));
        return std::invoke(get, object) != before;
    }

private:
    double valueWithin(double lowerLimit, double upperLimit) const;
};

} // namespace space
