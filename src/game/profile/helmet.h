#pragma once

#include "profile/base_equipment.h"
#include "profile/catalogue.h"
#include "profile/effects.h"

#include <span>

namespace profile {

/// What covers the head. Many helmets make their wearer immune to something, such as fire.
class Helmet : public BaseArmor, public Catalogue<Helmet> {
public:
    static constexpr Kind KIND = Kind::helmet;

    constexpr Helmet(std::string_view id, std::string_view setName, std::string_view name, std::uint32_t cost,
        double weight, catalog::Sprite frameTexture, std::uint32_t effect)
        : BaseArmor(KIND, id, setName, name, cost, weight, weight, frameTexture, effect, FILTER_ENHANCEMENT_HELMET)
    {
    }

    static std::span<const Helmet> rows();
    static const Helmet& getHelmet(std::string_view id) { return get(id); }
    static const Helmet* getHelmetWith(std::string_view setName) { return getWith(setName); }

    /// Makes a helmet for enemies and characters. It belongs to no set.
    static constexpr Helmet createSimpleHelmet(catalog::Sprite texture, std::uint32_t effect = 0)
    {
        return { "", NA, "", 0, 0, texture, effect };
    }
};

} // namespace profile
