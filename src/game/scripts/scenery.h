#pragma once

#include "rules/planes.h"
#include "scripts/level_assets.h"
#include "tiled/tiled_map.h"

#include <cstdint>
#include <memory>

namespace scripts {

struct Underground;

/// The still pictures of a level: foreground, terrain with the objects behind it, background. Their colours depend on the
/// level's number.
class Scenery {
public:
    Scenery(const tiled::TiledMap& map, const LevelAssets& assets, const rules::Planes& planes, std::uint32_t level)
        : Scenery(map, assets, planes, level, level)
    {
    }
    /// Makes the scenery. Objects and underground can have the colours of another level.
    Scenery(
        const tiled::TiledMap& map, const LevelAssets& assets, const rules::Planes& planes, std::uint32_t level, std::uint32_t styleLevel);
    virtual ~Scenery() = default;

    void importForeground();
    /// Adds, from the back to the front: the groups "Level Objects10" to "Level Objects1", platform tiles, signs, terrain
    /// tiles.
    void importTerrain();
    void importBackground();
    /// Makes the finished scenery cheap to draw. Later changes do not show.
    void flatten();

    /// The node that shows the signs of the level.
    display::Container& signs() { return *signs_; }

protected:
    /// Fills an underground area of the background.
    virtual void fillUnderground(display::QuadBatch& batch, const tiled::ObjectData& object) const;
    virtual std::shared_ptr<display::Container> showBackgroundObjects(const tiled::ObjectGroup& group) const;
    /// Whether the pictures of the background are drawn in front of its coloured areas, not behind them.
    virtual bool arePicturesInFront() const { return false; }

    void fillUnderground(display::QuadBatch& batch, const tiled::ObjectData& object, const Underground& look) const;

private:
    void importLevelObjects(const tiled::ObjectGroup& group);
    void fillLevelQuad(display::QuadBatch& batch, const tiled::ObjectData& object) const;

    std::uint32_t level_;
    std::uint32_t styleLevel_;
    const tiled::TiledMap& map_;
    const rules::Planes& planes_;
    motion::TexturePointer pure_;
    std::vector<motion::TexturePointer> underground_;
    std::shared_ptr<display::Container> signs_ = std::make_shared<display::Container>();
};

} // namespace scripts
