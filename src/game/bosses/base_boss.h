#pragma once

#include "actors/base_ground_object.h"
#include "ai/behavior_tree.h"
#include "ai/state_machine.h"
#include "bosses/boss_frame.h"
#include "cycle/wave_trigger.h"

#include <optional>
#include <vector>

namespace bosses {

/// What the four bosses have in common. A boss waits until the knight comes near, shows off, and then fights until twenty
/// blows have hit it.
class BaseBoss : public actors::BaseGroundObject {
public:
    /// Whether the boss of that level was ever beaten.
    static bool isDefeated(const std::string& levelKey);

    /// Adds an area. `BossOrc` appears and summons orcs in these areas; `BossCow` lets rocks fall in the first one.
    void addSpawnArea(const base::Rectangle& area) { spawnAreas_.push_back(area); }

    bool isImmuneState() const override;
    std::string_view stateName() const { return stateMachine_->currentState().name; }

    void init() override;
    void setActivated(bool value) override;
    void reset(Reset type = {}) override;
    bool update() override;
    void dispose() override;
    void performDamage(const actors::Hit& hit) override;

protected:
    /// The boss is one wave of the trigger, and starts the next wave when it is beaten.
    BaseBoss(rules::ILevel& level, base::Point place, cycle::WaveTrigger& trigger);

    // Call these when the states exist. `setup` sets the boss's look and its first state. `setTree` sets what the boss does
    // in the fight, before the knight is near, and when he arrives.
    void setup(std::shared_ptr<BaseBossFrame> frame, ai::BaseTimelineState& initialState);
    void setTree(ai::Node fight, ai::Node wait, ai::Node intro);
    ai::Node does(ai::BaseTimelineState& state, std::function<void()> onStart = {})
    {
        return ai::state(*stateMachine_, state, std::move(onStart));
    }

    ai::StateMachine& stateMachine() { return *stateMachine_; }
    const ai::StateMachine& stateMachine() const { return *stateMachine_; }
    tween::Timeline& timeline() { return stateMachine_->timeline(); }
    const std::vector<base::Rectangle>& spawnAreas() const { return spawnAreas_; }

    /// Each boss calls this in its intro. From then on it fights and can be hit.
    void onPreActionStart() { inPreActionOnce_ = true; }
    bool hasPreActionStarted() const { return inPreActionOnce_; }
    /// Runs ahead. Its state lasts as long as the run.
    void run();
    /// Turns around at walls and at the ends of its platform.
    virtual void onMoveUpdate();
    /// Makes a function that turns it toward the knight, for its tree.
    std::function<void()> turning()
    {
        return [this] { turnTowardTarget(); };
    }

    /// Moves the picture up and down while it stands in the air.
    void hover();

    const actors::HurtStyle& hurtStyle() const override { return actors::BOSS_HURT; }
    void successImmune() override;
    void dropOnHit() override { createRandomFireBullet(); }
    void deathNow() override;
    /// Does nothing: a beaten boss stays in the level.
    void vanish() override { }
    /// Cancels its current move and everything that would still follow from it.
    virtual void stopAttack();
    /// How it lies when the dust has settled, relative to where it first stood.
    struct Fall {
        ai::BaseTimelineState& state;
        bool isMirrorX;
        double x;
        double y;
        double pivotY = 0;
    };
    virtual Fall fall() = 0;
    void changeHP(const actors::Hit& hit) override;

    std::vector<const ai::BaseTimelineState*> immuneStates_;
    /// How many pixels the picture moves in a step; 0 while it stands still.
    double hoverStep_ = 0;

private:
    void createDeathDust();
    void onDustSettled();

    cycle::WaveTrigger& trigger_;
    std::shared_ptr<BaseBossFrame> frame_;
    std::optional<ai::StateMachine> stateMachine_;
    std::optional<ai::BehaviorTree> tree_;
    std::vector<base::Rectangle> spawnAreas_;
    tween::Timeline dust_;
    bool inRangeOnce_ = false;
    bool inPreActionOnce_ = false;
};

} // namespace bosses
