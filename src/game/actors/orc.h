#pragma once

#include "actors/ground_enemy.h"

#include <string_view>

namespace actors {

/// The main enemy. Its set defines what it wears, what it throws and how it behaves.
class Orc : public GroundEnemy {
public:
    Orc(rules::ILevel& level, base::Point place, std::string_view setName);

    /// Keeps it between the side walls of its fight: if it leaves this area, it is put back to its post.
    void keepWithin(const base::Rectangle& arena) { arena_ = arena; }

    void setActivated(bool value) override;
    bool update() override;

protected:
    Orc(rules::ILevel& level, base::Point place, std::string_view setName, std::shared_ptr<frames::GroundUnitFrame> frame);

    void performAttack() override { isAIAttackNow_ = true; }
    bool needMirrorX() const override { return stateMachine_.isIn(stateAIApproach_) || stateMachine_.isIn(stateAIPatrol_); }
    void showDamagedFace() override { show(frames::Pose::animFaceChangeWhenDamaged); }

private:
    bool isWhereKnightStands() const;
    void moveBesideKnight();
    bool isOutsideArena() const { return !arena_.isEmpty() && (x() < arena_.x || x() > arena_.right()); }

    base::Rectangle arena_; ///< empty if it may go anywhere
};

} // namespace actors
