#include "actors/flying_units.h"

#include "actors/damage_values.h"
#include "actors/fighting_style.h"
#include "catalog/random.h"
#include "catalog/sounds.h"

namespace actors {

// Bats

BaseBat::BaseBat(rules::ILevel& level, base::Point place, std::shared_ptr<frames::BatFrame> frame, double scale)
    : BaseFlyingUnit(level, place,
        { .scale = scale,
            .destinations = ai::getColumns(120, 10, 4, 2),
            .segments = 2,
            .attackArea = RANGE_ATTACK,
            .ease = tween::linear })
    , frame_(std::move(frame))
{
    setBody(frame_);
}

void BaseBat::actionWait()
{
    frame_->animFly1();
    flap(0);
}

void BaseBat::flap(double start)
{
    for (int beat = 0; beat < 3; ++beat) {
        at(start + 0.4 * beat + 0.2, [this] { frame_->animFly2(); });
        at(start + 0.4 * beat + 0.4, [this] { frame_->animFly1(); });
    }
}

void BaseBat::actionAttack()
{
    frame_->animAttack1();
    hover();
    faceKnight();
    constexpr double SHOT = 0.7;
    at(SHOT, [this] {
        frame_->animAttack2();
        fire();
    });
    flap(SHOT); // otherwise its wings would stand still until the state ends
    lastFor(2);
}

void BaseBat::fire()
{
    // Straight ahead, ahead and down, ahead and up. For `createFireBullet`, an angle of 0 points backwards.
    for (const double angle : { 3.14, 2.37, 3.93 })
        level_.factories().createFireBullet(position(), isMirrorX(), angle);
    catalog::playSound(catalog::SFX_Attack);
}

// Bees

Bee::Bee(rules::ILevel& level, base::Point place)
    : BaseFlyingUnit(
        level, place,
        { .scale = 1.5, .destinations = ai::getPolygon(7, 75), .segments = 1, .attackArea = MELEE_ATTACK, .ease = tween::quadOut, .buzzes = true })
    , frame_(std::make_shared<frames::BeeFrame>(rules::TEAM_ENEMY))
{
    setBody(frame_, DAMAGE_BEE);
}

void Bee::actionWait()
{
    frame_->animFly1();
    at(0.07, [this] { frame_->animFly2(); });
    at(0.14, [this] { frame_->animFly1(); });
    at(0.21, [this] { frame_->animFly2(); });
    lastFor(0.28);
}

void Bee::actionAttack()
{
    constexpr double BEYOND = 50;
    const double start = 0.28 + ATTACK_PREPARATION_DURATION;
    alternate(
        start, [this] { frame_->animAttack1(); }, [this] { frame_->animAttack2(); });
    hover();
    nextDestination();
    const base::Point knight = knightPosition();
    const base::Point end { knight.x + (knight.x > x() ? BEYOND : -BEYOND), knight.y + (knight.y > y() ? BEYOND : -BEYOND) };
    at(start, [] { catalog::playSound(catalog::SFX_Attack); });
    lastFor(start + flyTo(end, tween::quintOut, start));
}

// Hawks

Hawk::Hawk(rules::ILevel& level, base::Point place)
    : BaseFlyingUnit(level, place,
        { .scale = 1.25,
            .destinations = ai::getColumns(150, 50, 2, 2),
            .segments = 2,
            .attackArea = MELEE_HAWK_ATTACK,
            .ease = tween::linear,
            .hasAttackNext = true })
    , frame_(std::make_shared<frames::HawkFrame>(rules::TEAM_ENEMY))
{
    setBody(frame_, DAMAGE_HAWK);
}

void Hawk::flap()
{
    frame_->animFly1();
    for (const double up : { 0.3, 0.9, 1.5 })
        at(up, [this] { frame_->animFly2(); });
    for (const double down : { 0.6, 1.2, 1.8 })
        at(down, [this] { frame_->animFly1(); });
}

void Hawk::actionWait()
{
    frame_->setRotation(0);
    flap();
}

void Hawk::actionMove(double seconds)
{
    frame_->setRotation(0.25);
    flap();
    lastFor(seconds);
}

void Hawk::actionAttack()
{
    frame_->animFly1();
    at(0.2, [this] { frame_->animFly2(); });
    at(0.4, [this] { frame_->animFly1(); });
    at(0.6, [this] { frame_->animFly2(); });
    lastFor(flyTo({ x(), knightPosition().y - 100 }, tween::quadIn));
    faceKnight();
}

void Hawk::actionAttackNext()
{
    frame_->animAttack();
    const base::Point knight = knightPosition();
    lastFor(flyTo({ knight.x, knight.y + 50 * catalog::RNG().random() }, tween::quartIn));
    catalog::playSound(catalog::SFX_Attack);
}

// Scarabs

Scarab::Scarab(rules::ILevel& level, base::Point place)
    : BaseFlyingUnit(level, place,
        { .scale = 1.75,
            .destinations = ai::getPolygon(12, 50),
            .segments = 3,
            .attackArea = MELEE_ATTACK,
            .ease = tween::quadOut,
            .buzzes = true })
    , frame_(std::make_shared<frames::ScarabFrame>(rules::TEAM_ENEMY))
{
    setBody(frame_);
}

void Scarab::actionWait()
{
    frame_->animFly1();
    at(0.07, [this] { frame_->animFly2(); });
    at(0.14, [this] { frame_->animFly1(); });
    at(0.21, [this] { frame_->animFly4(); });
    lastFor(0.28);
}

void Scarab::actionAttack()
{
    alternate(
        ATTACK_PREPARATION_DURATION, [this] { frame_->animAttack1(); }, [this] { frame_->animAttack2(); });
    at(ATTACK_PREPARATION_DURATION, [this] {
        level_.factories().createSmallExplosion(position());
        catalog::playSound(catalog::SFX_Attack);
    });
}

} // namespace actors
