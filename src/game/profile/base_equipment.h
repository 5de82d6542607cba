#pragma once

#include "catalog/sprite.h"

#include <array>
#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>

namespace profile {

/// One piece of equipment: a row of its catalogue, or a plain piece that an enemy wears. Items never change, and those of
/// the catalogues exist as long as the program runs. Ids are saved with the player's purchases.
class BaseEquipment {
public:
    static constexpr std::string_view SKIP = "SKIP";

    enum class Kind {
        armor,
        helmet,
        weapon,
        shield
    };
    static constexpr std::array KINDS { Kind::armor, Kind::helmet, Kind::weapon, Kind::shield };

    constexpr Kind kind() const { return kind_; }
    constexpr std::string_view id() const { return id_; }
    constexpr std::string_view setName() const { return setName_; }
    constexpr std::uint32_t cost() const { return cost_; }
    constexpr double weight() const { return weight_; }
    constexpr catalog::Sprite frameTexture() const { return frameTexture_; }
    constexpr std::uint32_t effect() const { return effect_; }

    /// Whether the item is locked. The items of one set are unlocked together. Items that are free or belong to no set are
    /// never locked.
    bool isLocked() const;
    bool isPurchased() const;
    /// The name that the player reads: usually that of the set, or "???" while the item is locked.
    std::string displayName() const;

    /// Whether the row is only a placeholder, because its set has no item of this kind.
    constexpr bool isSkipped() const { return name_ == SKIP; }

    /// The item as an `Armor`, `Helmet`, `Weapon` or `Shield`; nothing if it is of another kind.
    template <class Item>
    constexpr const Item* as() const
    {
        return kind_ == Item::KIND ? static_cast<const Item*>(this) : nullptr;
    }

protected:
    constexpr BaseEquipment(Kind kind, std::string_view id, std::string_view setName, std::string_view name,
        std::uint32_t cost, double weight, catalog::Sprite frameTexture, std::uint32_t effect,
        std::uint32_t allowedEffects)
        : kind_(kind)
        , id_(id)
        , setName_(setName)
        , name_(name)
        , cost_(cost)
        , weight_(weight)
        , frameTexture_(frameTexture)
        , effect_(effect)
    {
        if (effect & ~allowedEffects)
            throw std::invalid_argument("This kind of equipment can't have such an effect: " + std::string(id));
    }

private:
    Kind kind_;
    std::string_view id_;
    std::string_view setName_;
    std::string_view name_;
    std::uint32_t cost_;
    double weight_;
    catalog::Sprite frameTexture_;
    std::uint32_t effect_;
};

/// Equipment that adds to the knight's hit points.
class BaseArmor : public BaseEquipment {
public:
    constexpr double armor() const { return armor_; }

protected:
    constexpr BaseArmor(Kind kind, std::string_view id, std::string_view setName, std::string_view name, std::uint32_t cost,
        double weight, double armor, catalog::Sprite frameTexture, std::uint32_t effect, std::uint32_t allowedEffects)
        : BaseEquipment(kind, id, setName, name, cost, weight, frameTexture, effect, allowedEffects)
        , armor_(armor)
    {
    }

private:
    double armor_;
};

} // namespace profile
