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

/// An enemy that hovers about the place where it was set, and attacks a knight who comes near. It minds no terrain.
class BaseFlyingUnit : public BaseObject {
public:
    void init() override;
    void reset(Reset type = {}) override;
    bool update() override;
    void dispose() override;
    void setActivated(bool value) override;

    // The areas in which they attack reach so far to either side, and up and down. Who is in the inner one is too near;
    // where it is as large as the outer one, or nothing, nobody is.
    static constexpr base::Point MELEE_ATTACK { 100, 100 };
    static constexpr base::Point INNER_MELEE_ATTACK { 100, 100 };
    static constexpr base::Point MELEE_HAWK_ATTACK { 200, 200 };
    static constexpr base::Point RANGE_ATTACK { 500, 500 };
    static constexpr base::Point INNER_RANGE_ATTACK { 0, 0 };

protected:
    struct Habits {
        double scale;
        /// Where it flies to, as seen from its place: segments of the list take turns.
        ai::Points destinations;
        int segments;
        /// Where the knight must be.
        base::Point attackArea;
        tween::Ease ease;
        bool hasAttackNext = false; ///< its attack has a second half
        bool buzzes = false; ///< thinks again before it has arrived, and flies on meanwhile
    };
    BaseFlyingUnit(rules::ILevel& level, base::Point place, Habits habits);

    /// What one sees of it, and strikes at.
    void setBody(const std::shared_ptr<frames::CreatureFrame>& frame);
    /// The same, and what it hurts with.
    void setBody(const std::shared_ptr<frames::BitingFrame>& frame, double damage);

    // What it does: each fills the timeline of the state.
    virtual void actionWait() = 0;
    /// On its way to the next destination already, for so many seconds. Most beat their wings as while they wait.
    virtual void actionMove(double seconds);
    virtual void actionAttack() = 0;
    virtual void actionAttackNext() { }

    void at(double seconds, std::function<void()> function) { stateMachine_.timeline().call(seconds, std::move(function)); }
    /// Two poses in turn, as wings that never rest, from now until then.
    void alternate(double end, const std::function<void()>& one, const std::function<void()>& other);
    /// The state lasts at least so long.
    void lastFor(double seconds) { stateMachine_.lastFor(seconds); }
    /// Aims there and starts after the delay. Answers the seconds of the flight.
    double flyTo(base::Point destination, tween::Ease ease, double delay = 0);
    void nextDestination() { decision_.nextDestination(); }
    void hover() { addVector_->stopAll(); }
    /// The knight, or its own place while there is none.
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
