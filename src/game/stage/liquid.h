#pragma once

#include "actors/base_animated_object.h"

#include <string_view>

namespace stage {

/// A pool. Who is in it moves slowly, and lava and poison hurt. It stands still and is booted, not updated.
class Liquid : public actors::BaseAnimatedObject {
public:
    // The materials.
    static constexpr const char* MUD = "mud";
    static constexpr const char* WATER = "water";
    static constexpr const char* LAVA = "lava";
    static constexpr const char* POISON = "poison";

    static constexpr double LAVA_DMG = 1;
    static constexpr double POISON_DMG = 0.5;

    /// The area is that of the map, and the liquid stands a bit
    /// lower in it.
    Liquid(rules::ILevel& level, std::string_view material, const base::Rectangle& area);

private:
    struct Material;
    Liquid(rules::ILevel& level, const Material& material, const base::Rectangle& area);
    static const Material& materialOf(std::string_view name);
};

} // namespace stage
