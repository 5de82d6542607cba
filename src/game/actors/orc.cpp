#include "actors/orc.h"

#include "frames/units/enemy_frames.h"
#include "rules/knight.h"
#include "rules/physics.h"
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

void Orc::setActivated(bool value)
{
    if (value && !Cycle::isActivated() && isWhereKnightStands())
        moveBesideKnight();
    GroundEnemy::setActivated(value);
}

bool Orc::isWhereKnightStands() const
{
    rules::IKnight* const knight = level_.knight();
    if (!knight || !knight->coordination().isStickOnGround())
        return false;
    return decision().isWithinRect(knight->coordination().x(), knight->coordination().y(), rules::TILE, rules::TILE / 2);
}

/// Moves it to the side on which there is more room, two tiles away if possible. If there is no room, it stays.
void Orc::moveBesideKnight()
{
    auto tiles = tilesBesideKnight(Side::ahead, 1, 2);
    if (auto behind = tilesBesideKnight(Side::behind, 1, 2); behind.size() > tiles.size())
        tiles = std::move(behind);
    if (!tiles.empty())
        flashTo(tiles.back());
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
