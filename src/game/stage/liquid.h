#pragma once

#include "actors/base_animated_object.h"
#include "catalog/sprite.h"

#include <string_view>

namespace stage {

/// A pool of mud, and the base of the other liquids. Objects in it move slowly.
class Liquid : public actors::BaseAnimatedObject {
public:
    // The names of the materials in maps.
    static constexpr std::string_view MUD = "mud";
    static constexpr std::string_view WATER = "water";
    static constexpr std::string_view LAVA = "lava";
    static constexpr std::string_view POISON = "poison";

    static constexpr double LAVA_DMG = 1;
    static constexpr double POISON_DMG = 0.5;

    /// `conflictRatio` is the share of every movement that the liquid takes away.
    Liquid(rules::ILevel& level, const base::Rectangle& area, double conflictRatio)
        : Liquid(level, area, conflictRatio, { "liquid.psd/mud/surface", "liquid.psd/mud/inner" })
    {
    }

protected:
    struct Material {
        catalog::Sprite surface;
        catalog::Sprite inner;
        actors::Trait traits = {};
        double damage = 0;
    };
    Liquid(rules::ILevel& level, const base::Rectangle& area, double conflictRatio, const Material& material);
};

class WaterLiquid : public Liquid {
public:
    WaterLiquid(rules::ILevel& level, const base::Rectangle& area, double conflictRatio)
        : Liquid(level, area, conflictRatio, { "liquid.psd/water/surface", "liquid.psd/water/inner" })
    {
    }
};

class LavaLiquid : public Liquid {
public:
    LavaLiquid(rules::ILevel& level, const base::Rectangle& area, double conflictRatio)
        : Liquid(level, area, conflictRatio, { "liquid.psd/lava/surface", "liquid.psd/lava/inner", actors::FIRE, LAVA_DMG })
    {
    }
};

class PoisonLiquid : public Liquid {
public:
    PoisonLiquid(rules::ILevel& level, const base::Rectangle& area, double conflictRatio)
        : Liquid(level, area, conflictRatio, { "liquid.psd/poison/surface", "liquid.psd/poison/inner", actors::POISON, POISON_DMG })
    {
    }
};

} // namespace stage
