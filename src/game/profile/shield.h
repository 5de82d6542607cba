#pragma once

#include "profile/base_equipment.h"
#include "profile/catalogue.h"
#include "profile/effects.h"

#include <span>

namespace profile {

/// A shield. It counts for nothing while its wearer has a two-handed weapon.
class Shield : public BaseArmor, public Catalogue<Shield> {
public:
    static constexpr Kind KIND = Kind::shield;

    constexpr Shield(std::string_view id, std::string_view setName, std::string_view name, std::uint32_t cost,
        double weight, catalog::Sprite frameTexture, std::uint32_t effect, double startAngle = 0, double endAngle = 0)
        : BaseArmor(KIND, id, setName, name, cost, weight, weight, frameTexture, effect, FILTER_ENHANCEMENT_SHIELD)
        , startAngle_(startAngle)
        , endAngle_(endAngle)
    {
    }

    constexpr double startAngle() const { return startAngle_; }
    constexpr double endAngle() const { return endAngle_; }

    static std::span<const Shield> rows();
    static const Shield& getShield(std::string_view id) { return get(id); }
    /// The shield of a set. If the set has none, this is a placeholder without a picture.
    static const Shield* getShieldWith(std::string_view setName) { return getWith(setName); }

private:
    double startAngle_;
    double endAngle_;
};

} // namespace profile
