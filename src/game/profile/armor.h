#pragma once

#include "profile/base_equipment.h"
#include "profile/catalogue.h"
#include "profile/effects.h"

#include <span>

namespace profile {

/// What covers the body. It also tints the wearer's body, arms and legs; a colour of 0 keeps the wearer's own.
class Armor : public BaseArmor, public Catalogue<Armor> {
public:
    static constexpr Kind KIND = Kind::armor;

    constexpr Armor(std::string_view id, std::string_view setName, std::string_view name, std::uint32_t cost,
        double weight, catalog::Sprite frameTexture, std::uint32_t effect, std::uint32_t bodyColor,
        std::uint32_t leftArmColor, std::uint32_t rightArmColor, std::uint32_t legColor)
        : BaseArmor(KIND, id, setName, name, cost, weight, weight, frameTexture, effect, FILTER_ENHANCEMENT_ARMOR)
        , bodyColor_(bodyColor)
        , leftArmColor_(leftArmColor)
        , rightArmColor_(rightArmColor)
        , legColor_(legColor)
    {
    }

    constexpr std::uint32_t bodyColor() const { return bodyColor_; }
    constexpr std::uint32_t leftArmColor() const { return leftArmColor_; }
    constexpr std::uint32_t rightArmColor() const { return rightArmColor_; }
    constexpr std::uint32_t legColor() const { return legColor_; }

    static std::span<const Armor> rows();
    static const Armor& getArmor(std::string_view id) { return get(id); }
    static const Armor* getArmorWith(std::string_view setName) { return getWith(setName); }

    /// Makes armour for enemies and characters. It belongs to no set.
    static constexpr Armor createSimpleArmor(catalog::Sprite texture, std::uint32_t effect = 0)
    {
        return { "", NA, "", 0, 0, texture, effect, 0, 0, 0, 0 };
    }

private:
    std::uint32_t bodyColor_;
    std::uint32_t leftArmColor_;
    std::uint32_t rightArmColor_;
    std::uint32_t legColor_;
};

} // namespace profile
