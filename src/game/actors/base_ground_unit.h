#pragma once

#include "actors/base_ground_object.h"
#include "actors/fighting_style.h"
#include "ai/state_machine.h"
#include "frames/ground_unit_frame.h"
#include "profile/behaviour.h"
#include "profile/enemy_set.h"

namespace actors {

/// Walks, wears equipment and strikes: the knight, orcs, ghosts, characters. One state of its machine at a time decides
/// what it does.
class BaseGroundUnit : public BaseGroundObject {
public:
    using SkinColors = frames::GroundUnitFrame::SkinColors;
    static constexpr SkinColors SKIN_HUMAN = frames::HUMAN_SKIN;
    static constexpr SkinColors SKIN_ORC = frames::ORC_SKIN;
    static constexpr SkinColors SKIN_GHOST = frames::GHOST_SKIN;
    static constexpr SkinColors SKIN_DEATH = frames::DEATH_SKIN;

    /// Enemies and characters have a set, which tells what they wear and how they behave.
    BaseGroundUnit(rules::ILevel& level, std::shared_ptr<frames::GroundUnitFrame> frame, const SkinColors& skin, Trait traits,
        base::Point place, space::BasePlane* graphicsDisplayAt, const profile::EnemySet* set = nullptr);
    ~BaseGroundUnit() override;

    /// What it is called in the tables of enemies and characters; the knight has no name.
    std::string_view name() const { return set_ ? set_->name : std::string_view(); }
    /// What it is doing, as in "jump".
    std::string_view stateName() const { return stateMachine_.currentState().name; }

    frames::GroundUnitFrame& image() { return *image_; }
    space::TerrainCollider* lastCollider() const { return decision().lastCollider(); }

    const profile::BaseSet& equipment() const { return equipment_; }
    profile::SpeedType speedType() const { return speedType_; }
    /// What the knight's pieces protect and weigh. Nobody else minds them.
    values::NumericProperty& armor() { return armor_; }
    values::NumericProperty& weight() { return weight_; }
    /// The effects that its pieces may have.
    std::uint32_t antiEffect = ~0u;
    /// Wears the pieces, unless they are too heavy: then the player is told.
    virtual bool equipSet(const profile::BaseSet& set);

    /// Stops in the middle of what it does. What it was about to throw is gone.
    void standStill();

    /// Sets the ground on which it stands on fire, a second later.
    void generateFire();

    void setActivated(bool value) override;
    bool update() override;
    void dispose() override;

    void performDamage(const Hit& hit) override;
    void stunNow() override;

protected:
    // What it wears.
    /// Whatever they weigh.
    virtual void setEquipments(const profile::BaseSet& set);
    virtual SkinColors skinColors() const { return skin_; }
    const profile::EnemySet& set() const { return *set_; }
    /// Which it has without any equipment.
    virtual std::uint32_t immuneEffect() const { return set_ ? set_->immuneEffect : 0; }
    void setSpeedType(profile::SpeedType value);
    /// Pixels in `rules::SPEED_SECONDS`.
    double speed() const;
    virtual void setSpeedProperties();
    bool hasWeapon() const { return equipment_.weapon; }
    bool isRangeAttack() const;

    // How it moves.
    /// What moves it in this step besides its velocities, to the right and down.
    virtual base::Point extraMovement();
    void updateMovement();
    /// The wall that it touches is the one it faces.
    bool isFacingWall() const { return isMirrorX() ? coordination().hasLeftCollision() : coordination().hasRightCollision(); }

    // What it does. An action fills the timeline of its state, and the last entry ends the state.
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
    /// Over a ledge.
    bool tryFall() { return canFall() && stateMachine_.transitTo(stateFall_); }
    virtual bool canFall() const { return true; }

    /// Shows a pose now, or later in the state. The legs of some depend on whether it stands on something now.
    void show(frames::Pose pose) { image_->show(pose, isStickOnGround()); }
    void showAt(double seconds, frames::Pose pose);
    /// Crouches for a moment, with both feet on the ground.
    void showLanding();
    /// Stretched or squashed to this shape, and in its own again after so many seconds.
    void springBack(base::Point shape, double seconds);
    void callAt(double seconds, std::function<void()> function) { stateMachine_.timeline().call(seconds, std::move(function)); }
    /// The state ends no sooner.
    void lastFor(double seconds) { stateMachine_.lastFor(seconds); }
    void moveFramePivot(double start, double duration, base::Point from, base::Point to);

    void failToBreakShield() override;
    void breakShield() override;
    void deathNow() override;
    virtual bool allowStun() const { return true; }
    /// Lets go of what it was about to throw or shoot.
    void removeAttackWeapon();
    /// It has only just arrived.
    bool isInCloud() const { return static_cast<bool>(cloud_); }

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
    /// Leans back while he announces a blow, and forward when it comes at `start`.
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
    /// It floats until the cloud is gone, which would look frozen.
    void leapOutOfCloud();

    std::shared_ptr<frames::GroundUnitFrame> image_;
    SkinColors skin_;
    const profile::EnemySet* set_;
    profile::BaseSet equipment_;
    profile::SpeedType speedType_ = profile::SpeedType::fast;
    values::NumericProperty armor_;
    values::NumericProperty weight_;
    /// Arrived in it; until it is gone the unit floats and does nothing.
    base::Link<BaseAnimatedObject> cloud_;
    double secondsInCloud_ = 0;
    std::optional<double> dropsFrom_; ///< the height of the cloud, until it has landed
    base::Link<BaseObject> attachWeapon_;
};

} // namespace actors
