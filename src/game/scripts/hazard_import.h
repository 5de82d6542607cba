#pragma once

#include "stage/liquid.h"
#include "stage/moving_platform.h"
#include "tiled/tiled_map.h"

#include <map>
#include <memory>
#include <string_view>

namespace display {
class Texture;
class TextureAtlas;
} // namespace display

namespace scripts {

class BaseScript;

/// Builds what the map puts in the knight's way: pools, spikes, platforms, rune walls, and the fights that wait for him.
class HazardImport {
public:
    /// `pictures` are those of the scenery.
    HazardImport(BaseScript& level, const display::TextureAtlas& pictures);

    void run();

private:
    void importHazard(const tiled::ObjectData& object);
    void importRunePairs();
    void importHazardPair(const tiled::ObjectData& object);
    void importHiddenGroup(const tiled::ObjectGroup& group);

    stage::Liquid& createLiquid(std::string_view material, const base::Rectangle& area);
    stage::PlatformMovingCoordinator& addPlatform(const tiled::ObjectData& object);
    /// The picture that this property of a platform names; none without the property.
    std::shared_ptr<const display::Texture> pictureOf(const tiled::ObjectData& platform, std::string_view property) const;

    BaseScript& level_;
    const tiled::TiledMap& map_;
    const display::TextureAtlas& pictures_;
    std::map<std::string, stage::PlatformMovingCoordinator*, std::less<>> platforms_; ///< platforms of one name move together
};

} // namespace scripts
