#pragma once

#include "profile/base_equipment.h"
#include "profile/catalogue.h"
#include "profile/effects.h"

#include <numbers>
#include <span>

namespace profile {

/// Converts the direction of a weapon, in degrees from straight up, to the rotation of its picture in radians.
inline constexpr double weaponAngle(double degrees)
{
    return (degrees - 90) * std::numbers::pi / 180;
}
inline constexpr double ANGLE_NEG_135 = weaponAngle(-135);
inline constexpr double ANGLE_NEG_45 = weaponAngle(-45);
inline constexpr double ANGLE_NEG_25 = weaponAngle(-25);
inline constexpr double ANGLE_0 = weaponAngle(0);
inline constexpr double ANGLE_25 = weaponAngle(25);
inline constexpr double ANGLE_45 = weaponAngle(45);
inline constexpr double ANGLE_135 = weaponAngle(135);
inline constexpr double ANGLE_225 = weaponAngle(225);

/// A weapon. Its type decides how the wearer attacks and where the blow lands.
class Weapon : public BaseEquipment, public Catalogue<Weapon> {
public:
    static constexpr Kind KIND = Kind::weapon;

    enum Type : std::uint32_t {
        TYPE_NONE = 0,
        TYPE_HALF_CIRCLE = 1,
        TYPE_QUARTER_CIRCLE_1 = 2,
        TYPE_QUARTER_CIRCLE_2 = 3,
        TYPE_QUARTER_CIRCLE_3 = 4,
        TYPE_QUARTER_CIRCLE_4 = 5,
        TYPE_FULL_CIRCLE = 6,
        TYPE_FORWARD_SPIKE = 7,
        /// The reaper's scythe.
        TYPE_QUARTER_CIRCLE_R = 10,
        TYPE_BOW = 1001,
        TYPE_THROW = 1002,
        TYPE_STAFF = 1003,
    };
    enum Hands {
        ONE_HAND,
        TWO_HANDS
    };

    constexpr Weapon(std::string_view id, std::string_view setName, std::string_view name, std::uint32_t cost,
        double weight, catalog::Sprite frameTexture, std::uint32_t effect, double damage, Type type, Hands hands,
        double startAngle = 0, double endAngle = 0)
        : BaseEquipment(KIND, id, setName, name, cost, weight, frameTexture, effect, FILTER_ENHANCEMENT_WEAPON)
        , damage_(damage)
        , type_(type)
        , hands_(hands)
        , startAngle_(startAngle)
        , endAngle_(endAngle)
    {
    }

    /// The hit points that one blow of the knight takes. Enemies deal the damage of their `EnemySet` instead.
    constexpr double damage() const { return damage_; }
    constexpr Type type() const { return type_; }
    /// Whether the weapon needs both hands. Then a shield is not drawn and counts for nothing.
    constexpr bool is2HandWeapon() const { return hands_ == TWO_HANDS; }
    /// The angle of the weapon in the hand while its wearer stands or runs, in radians. It does not apply to bows.
    constexpr double startAngle() const { return startAngle_; }
    /// No weapon uses this angle yet.
    constexpr double endAngle() const { return endAngle_; }

    static std::span<const Weapon> rows();
    static const Weapon& getWeapon(std::string_view id) { return get(id); }
    static const Weapon* getWeaponWith(std::string_view setName) { return getWith(setName); }

private:
    double damage_;
    Type type_;
    Hands hands_;
    double startAngle_;
    double endAngle_;
};

/// The weapons of enemies and characters; nobody sells them.
class EnemyWeapon {
public:
    using enum Weapon::Type;
    static constexpr Weapon::Type TYPE_REAPER = TYPE_QUARTER_CIRCLE_R;

    // These are what the throwers throw.
    static constexpr std::string_view BOMB = "OrcWeapon_00006";
    static constexpr std::string_view POISON_PORTION = "OrcWeapon_00007";
    static constexpr std::string_view PICKAXE = "OrcWeapon_00008";

    static const Weapon& getWeapon(std::string_view id);
};

} // namespace profile
