#include "actors/orc.h"

#include "frames/units/enemy_frames.h"
#include "rules/teams.h"

namespace actors {

Orc::Orc(rules::ILevel& level, base::Point place, std::string_view setName)
    : Orc(level, place, setName, std::make_shared<frames::OrcFrame>(rules::TEAM_ENEMY))
{
}

Orc::Orc(rules::ILevel& level, base::Point place, std::string_view setName, std::shared_ptr<frames::GroundUnitFrame> frame)
    : GroundEnemy(level, std::move(frame), SKIN_ORC, {}, place, level.planes().groundEnemies, &profile::EnemySet::get(setName))
{
    image().bodyCollider()->addOutwardAction(std::make_shared<BodyDamageInteraction>(space::BaseInteraction::OPPONENT, 0.5));
}

bool Orc::update()
{
    // An orc that fell into a pit is removed at once, so that the fight can go on.
    if (y() > level_.lowerEdge()) {
        dispose();
        return true;
    }
    if (isOutsideArena()) {
        returnToPost();
        level_.factories().createWhiteCloud(position());
    }
    return GroundEnemy::update();
}

} // namespace actors
