#pragma once

#include "actors/base_ground_object.h"
#include "actors/fighting_style.h"
#include "ai/state_machine.h"
#include "frames/ground_unit_frame.h"
#include "profile/behaviour.h"
#include "profile/enemy_set.h"

namespace actors {

/// An object that walks, wears equipment and strikes: the knight, orcs, ghosts, characters. The current state of its state
/// machine decides what it does.
class BaseGroundUnit : public BaseGroundObject {
public:
    using SkinColors = frames::GroundUnitFrame::SkinColors;
    static constexpr SkinColors SKIN_HUMAN = frames::HUMAN_SKIN;
    static constexpr SkinColors SKIN_ORC = frames::ORC_SKIN;
    static constexpr SkinColors SKIN_GHOST = frames::GHOST_SKIN;
    static constexpr SkinColors SKIN_DEATH = frames::DEATH_SKIN;

    /// Enemies and characters have a set, which defines what they wear and how they behave.
    BaseGroundUnit(rules::ILevel& level, std::shared_ptr<frames::GroundUnitFrame> frame, const SkinColors& skin, Trait traits,
        base::Point place, space::BasePlane* graphicsDisplayAt, const profile::EnemySet* set = nullptr);
    ~BaseGroundUnit() override;

    /// Its name in the tables of enemies and characters. The knight has none.
    std::string_view name() const { return set_ ? set_->name : std::string_view(); }
    /// The name of its current state, such as "jump".
    std::string_view stateName() const { return stateMachine_.currentState().name; }

    frames::GroundUnitFrame& image() { return *image_; }
    space::TerrainCollider* lastCollider() const { return decision().lastCollider(); }

    const profile::BaseSet& equipment() const { return equipment_; }
    profile::SpeedType speedType() const { return speedType_; }
    /// The protection and the weight of the knight's equipment. Other units don't use them.
    values::NumericProperty& armor() { return armor_; }
    values::NumericProperty& weight() { return weight_; }
    /// The abilities and immunities that `setEquipments` may give this unit. Despite the name, a bit that is set allows an
    /// effect.
    std::uint32_t antiEffect = ~0u;
    /// Puts the pieces of a set on. If they are too heavy, tells the player and returns false.
    virtual bool equipSet(const profile::BaseSet& set);

    /// Stops its current action. What it was about to throw disappears.
    void standStill();

    /// Lights a fire on the ground under it, a second later.
    void generateFire();

    void setActivated(bool value) override;
    bool update() override;
    void dispose() override;

    void performDamage(const Hit& hit) override;
    void stunNow() override;

protected:
    // Puts the pieces on, however heavy they are.
    virtual void setEquipments(const profile::BaseSet& set);
    virtual SkinColors skinColors() const { return skin_; }
    const profile::EnemySet& set() const { return *set_; }
    /// The abilities and immunities that the unit has without equipment.
    virtual std::uint32_t immuneEffect() const { return set_ ? set_->immuneEffect : 0; }
    void setSpeedType(profile::SpeedType value);
    /// The pixels that it walks in `rules::SPEED_SECONDS`.
    double speed() const;
    virtual void setSpeedProperties();
    bool hasWeapon() const { return equipment_.weapon; }
    bool isRangeAttack() const;

    // A movement for this step besides that of the velocities, such as the fall by gravity. x points right and y down.
    virtual base::Point extraMovement();
    void updateMovement();
    /// Whether it faces the wall that it touches.
    bool isFacingWall() const { return isMirrorX() ? coordination().hasLeftCollision() : coordination().hasRightCollision(); }

    // The actions of the states. An action fills the timeline of its state, and the state ends with the last entry.
    void actionReset();
    virtual void actionWait();
    virtual void actionFall();
    virtual void actionMove();
    void actionDefend();
    virtual void actionAttack();
    virtual const FightingStyle& fightingStyle() const { return ENEMY_STYLE; }
    void actionAttackFailure();
    void actionDefendFailure();
    void actionStun();
    virtual void actionDead();
    virtual void transitWaitAction() { tryFall(); }
    /// Begins to fall if there is no ground under it. Returns whether it does.
    bool tryFall() { return canFall() && stateMachine_.transitTo(stateFall_); }
    virtual bool canFall() const { return true; }

    /// These show a pose now, or later in the state. In some poses the legs depend on whether it stands on something.
    void show(frames::Pose pose) { image_->show(pose, isStickOnGround()); }
    void showAt(double seconds, frames::Pose pose);
    /// Shows it crouching for a moment, with both feet on the ground.
    void showLanding();
    /// Stretches or squashes it to the scale `shape`. It returns to its normal shape within `seconds`.
    void springBack(base::Point shape, double seconds);
    void callAt(double seconds, std::function<void()> function) { stateMachine_.timeline().call(seconds, std::move(function)); }
    /// Lets the state last at least so many seconds.
    void lastFor(double seconds) { stateMachine_.lastFor(seconds); }
    void moveFramePivot(double start, double duration, base::Point from, base::Point to);

    void failToBreakShield() override;
    void breakShield() override;
    void deathNow() override;
    virtual bool allowStun() const { return true; }
    /// Lets go of what it was about to throw or shoot.
    void removeAttackWeapon();
    bool isInCloud() const override { return static_cast<bool>(cloud_); }

    ai::BaseTimelineState stateWait_ { .name = "wait", .action = [this] { actionWait(); }, .onUpdate = [this] { transitWaitAction(); } };
    ai::BaseTimelineState stateFall_ {
        .name = "fall",
        .isConditionValid = [this] { return !coordination().hasBottomCollision(); },
        .action = [this] { actionFall(); },
        .next = &stateFall_,
    };
    ai::BaseTimelineState stateAttackFailure_ {
        .name = "attackFailure",
        .isConditionValid = [this] { return !isDying(); },
        .action = [this] { actionAttackFailure(); },
    };
    ai::BaseTimelineState stateDefendFailure_ {
        .name = "defendFailure",
        .isConditionValid = [this] { return !isDying(); },
        .action = [this] { actionDefendFailure(); },
    };
    ai::BaseTimelineState stateStun_ {
        .name = "stun",
        .isConditionValid = [this] { return !isDying() && allowStun(); },
        .action = [this] { actionStun(); },
    };
    ai::BaseTimelineState stateDead_ {
        .name = "dead",
        .isConditionValid = [this] { return allowDeath(); },
        .action = [this] { actionDead(); },
        .next = &stateDead_,
    };

    ai::StateMachine stateMachine_ { stateWait_ };

private:
    void playAttackSound(double at);
    /// Leans the unit back while it announces a blow, and forward when the blow begins at `start`.
    void leanIntoBlow(double start, double height);
    void attackWithSwing(double start);
    void attackWithThrust(double start);
    void attackWithFullSwing(double start);
    void attackWithBow(double start);
    void attackWithStaff(double start);
    void attackWithThrow(double start);
    void hold(BaseObject& weapon, const char* hand);
    void throwHeld();
    void stepForward();
    void sideAttack();
    BaseObject& createThrown();
    /// Called in each step. A unit that appears in a cloud hangs in the air for a moment. It leaps up once during this
    /// time, so that it does not look frozen.
    void leapOutOfCloud();

    std::shared_ptr<frames::GroundUnitFrame> image_;
    SkinColors skin_;
    const profile::EnemySet* set_;
    profile::BaseSet equipment_;
    profile::SpeedType speedType_ = profile::SpeedType::fast;
    values::NumericProperty armor_;
    values::NumericProperty weight_;
    /// The cloud in which it has arrived. Until that is gone the unit floats and does nothing.
    base::Link<BaseAnimatedObject> cloud_;
    double secondsInCloud_ = 0;
    std::optional<double> dropsFrom_; ///< the height from which it falls out of its cloud; empty after the landing
    base::Link<BaseObject> attachWeapon_;
};

} // namespace actors
