#pragma once

#include "actors/base_object.h"
#include "ai/behavior_tree.h"
#include "ai/point_decision.h"
#include "ai/state_machine.h"

namespace frames {
class BitingFrame;
class CreatureFrame;
} // namespace frames

namespace actors {

/// An enemy that hovers about the place where it was set, and attacks a knight who comes near. Terrain does not stop it.
class BaseFlyingUnit : public BaseObject {
public:
    void init() override;
    void reset(Reset type = {}) override;
    bool update() override;
    void dispose() override;
    void setActivated(bool value) override;

    // The areas in which these enemies attack, as distances to either side, and up and down. The `INNER` ones have no
    // effect: `isWithinRect` ignores an inner area that is empty or as large as the outer one.
    static constexpr base::Point MELEE_ATTACK { 100, 100 };
    static constexpr base::Point INNER_MELEE_ATTACK { 100, 100 };
    static constexpr base::Point MELEE_HAWK_ATTACK { 200, 200 };
    static constexpr base::Point RANGE_ATTACK { 500, 500 };
    static constexpr base::Point INNER_RANGE_ATTACK { 0, 0 };

protected:
    struct Habits {
        double scale;
        /// The points to which it flies, relative to its first place. They are cut into `segments` groups of the same size.
        /// Each flight leads to a random point of the next group.
        ai::Points destinations;
        int segments;
        /// The area in which the knight must be for an attack.
        base::Point attackArea;
        tween::Ease ease;
        bool hasAttackNext = false; ///< whether its attack has a second half
        bool buzzes = false; ///< whether it chooses its next action before it has arrived, and flies on meanwhile
    };
    BaseFlyingUnit(rules::ILevel& level, base::Point place, Habits habits);

    /// Sets its picture, and the collider at which it can be hit.
    void setBody(const std::shared_ptr<frames::CreatureFrame>& frame);
    /// Sets the look of an animal that bites, and its damage.
    void setBody(const std::shared_ptr<frames::BitingFrame>& frame, double damage);

    // The actions of the states. Each one fills the timeline of its state.
    virtual void actionWait() = 0;
    /// Called when it starts to fly to the next destination. The flight lasts `seconds`. By default it looks the same as
    /// waiting.
    virtual void actionMove(double seconds);
    virtual void actionAttack() = 0;
    virtual void actionAttackNext() { }

    void at(double seconds, std::function<void()> function) { stateMachine_.timeline().call(seconds, std::move(function)); }
    /// Shows two poses in turn, such as wings up and wings down, for the first `end` seconds of the state.
    void alternate(double end, const std::function<void()>& one, const std::function<void()>& other);
    /// Lets the state last at least so long.
    void lastFor(double seconds) { stateMachine_.lastFor(seconds); }
    /// Starts a flight after the delay. Returns its duration in seconds.
    double flyTo(base::Point destination, tween::Ease ease, double delay = 0);
    void nextDestination() { decision_.nextDestination(); }
    void hover() { addVector_->stopAll(); }
    /// The place of the knight, or of this unit if there is no knight.
    base::Point knightPosition() const;
    void faceKnight() { coordination().setMirrorX(knightPosition().x < x()); }

    const HurtStyle& hurtStyle() const override { return FLOATING_HURT; }
    void deathNow() override;
    void failToBreakShield() override;

private:
    void move();
    bool isAttack() const;

    Habits habits_;
    ai::PointDecision decision_;
    values::VelocityProperty flyingX_;
    values::VelocityProperty flyingY_;
    ai::BaseTimelineState stateWait_;
    ai::BaseTimelineState stateMove_;
    ai::BaseTimelineState stateAttack_;
    ai::BaseTimelineState stateAttackNext_;
    ai::StateMachine stateMachine_ { stateMove_ };
    std::optional<ai::BehaviorTree> tree_;
    bool hasAppeared_ = false;
};

} // namespace actors
