#pragma once

#include "actors/base_flying_unit.h"
#include "frames/units/creature_frames.h"
#include "rules/teams.h"

namespace actors {

/// A bat. It shoots three fire bullets from afar.
class BaseBat : public BaseFlyingUnit {
protected:
    BaseBat(rules::ILevel& level, base::Point place, std::shared_ptr<frames::BatFrame> frame, double scale);

    void actionWait() override;
    void actionAttack() override;

private:
    /// Shows three beats of the wings.
    void flap(double start);
    void fire();

    std::shared_ptr<frames::BatFrame> frame_;
};

class Bat : public BaseBat {
public:
    Bat(rules::ILevel& level, base::Point place)
        : BaseBat(level, place, std::make_shared<frames::BatFrame>(rules::TEAM_ENEMY), 1.25)
    {
    }
};

/// A larger bat.
class PurpleBat : public BaseBat {
public:
    PurpleBat(rules::ILevel& level, base::Point place)
        : BaseBat(level, place, std::make_shared<frames::PurpleBatFrame>(rules::TEAM_ENEMY), 1.5)
    {
    }
};

/// A bee. It dashes through the knight.
class Bee : public BaseFlyingUnit {
public:
    Bee(rules::ILevel& level, base::Point place);

protected:
    void actionWait() override;
    void actionAttack() override;

private:
    std::shared_ptr<frames::BeeFrame> frame_;
};

/// A hawk. It climbs above the knight and dives at him.
class Hawk : public BaseFlyingUnit {
public:
    Hawk(rules::ILevel& level, base::Point place);

protected:
    void actionWait() override;
    void actionMove(double seconds) override;
    void actionAttack() override;
    void actionAttackNext() override;

private:
    void flap();

    std::shared_ptr<frames::HawkFrame> frame_;
};

/// A scarab. It glows, and explodes without harm to itself.
class Scarab : public BaseFlyingUnit {
public:
    Scarab(rules::ILevel& level, base::Point place);

protected:
    void actionWait() override;
    void actionAttack() override;

private:
    std::shared_ptr<frames::ScarabFrame> frame_;
};

} // namespace actors
