/*
 * Turns the layers and object groups of a tile map into display nodes and hangs them in the
 * foreground, terrain and background planes. Each import method reads the map, looks up colours in
 * the level table and adds its nodes from back to front. Foreground and background pictures follow
 * `level_`, while terrain objects and the background's underground follow `styleLevel_`. Areas are
 * drawn into quad batches, which share the texture `pure_`. Flattening belongs at the end, after
 * the imports and after the signs have been added.
 */
#include "scripts/scenery.h"

#include "display/image.h"
#include "display/quad_batch.h"
#include "scripts/level_rules.h"
#include "space/plane.h"

#include <algorithm>
#include <span>

namespace scripts {

namespace {

    using Direction = motion::Gradient::Direction;

    // Returns the first entry whose `lastLevel` is not below the level. The table must be in
    // ascending order, and its last entry must cover the highest level in use, because nothing
    // else ends the loop.
    const LevelColors& colorsOf(std::uint32_t level)
    {
        const LevelColors* colors = LEVEL_COLORS;
        while (level > colors->lastLevel)
            ++colors;
        return *colors;
    }

    /// A colour of the maps, and the colour that is shown instead.
    struct ColorOverride {
        std::uint32_t drawn;
        std::uint32_t shown;
    };
    // Five of these pairs recur in `COLOR_GRADIENTS` as `color` and `color1`, so change both
    // together. Level quads try the gradients first; for them only 0x4A4565 is replaced through
    // this table.
    constexpr ColorOverride OBJECT_COLORS[] = { { 0x184147, 0x2D666F }, { 0x3F6169, 0x50808A }, { 0x4A4565, 0x4C4865 },
        { 0x7E1C47, 0x831C47 }, { 0x9DCAFD, 0xA6D0FF }, { 0xA6B0B8, 0xAEBDC8 } };
    constexpr ColorOverride BACKGROUND_COLORS[] = { { 0x47A2AB, 0x67C8D4 }, { 0xB8C0C0, 0xBDCCCF } };

    std::uint32_t overrideColor(std::uint32_t color, std::span<const ColorOverride> colors = OBJECT_COLORS)
    {
        // Only an exact match counts: 0x184147 becomes 0x2D666F, and a colour that is not listed
        // comes back unchanged.
        const auto found = std::ranges::find(colors, color, &ColorOverride::drawn);
        return found == colors.end() ? color : found->shown;
    }

    /// A copy of the area with the colour in which it is shown.
    tiled::ObjectData recolored(tiled::ObjectData area, std::span<const ColorOverride> colors = OBJECT_COLORS)
    {
        // An area without a colour stays as it is. The new colour is stored as decimal text,
        // 0x2D666F as "2975343", so whatever reads the property must accept decimals.
        if (const auto color = area.properties.color("color"))
            area.properties.set("color", std::to_string(overrideColor(*color, colors)));
        return area;
    }

    /// An area of this colour is shown as a gradient, with one step for each `band` pixels of its height.
    struct ColorGradient {
        std::uint32_t color;
        double band;
        std::uint32_t color1;
        std::uint32_t color2;
        /// If this is 0, the gradient runs from `color1` to `color2`. Otherwise it runs to `color2` and back, but only in
        /// areas with at least this many steps. Smaller areas show only `color1`.
        unsigned mirroredFrom;
    };
    constexpr ColorGradient COLOR_GRADIENTS[] = {
        { 0x184147, 70, 0x2D666F, 0x475258, 0 },
        { 0x3F6169, 70, 0x50808A, 0x606573, 0 },
        { 0x7E1C47, 70, 0x831C47, 0x5E515D, 5 },
        { 0x9DCAFD, 70, 0xA6D0FF, 0xF0F1F8, 5 },
        { 0xA6B0B8, 100, 0xAEBDC8, 0x70CECB, 0 },
    };

} // namespace

// The map and the planes are kept as references and must outlive the scenery. The assets are
// needed only during construction.
Scenery::Scenery(
    const tiled::TiledMap& map, const LevelAssets& assets, const rules::Planes& planes, std::uint32_t level, std::uint32_t styleLevel)
    : level_(level)
    , styleLevel_(styleLevel)
    , map_(map)
    , planes_(planes)
    , pure_(assets.objects.getTexture("Pure"))
{
    // Repeated entries weight the mix of stones: seven of the nine are "wall 2".
    const motion::TexturePointer wall1 = assets.objects.getTexture("wall 1"), wall2 = assets.objects.getTexture("wall 2");
    underground_ = { wall2, wall2, wall2, wall2, wall2, wall1, wall2, wall2, wall1 };
}

void Scenery::importForeground()
{
    const auto pictures = map_.getObjectGroupByName("StaticFG").showObjects();
    tiled::setChildrenColor(*pictures, colorsOf(level_).foreground);
    planes_.foreground->addChild(pictures);
}

void Scenery::importTerrain()
{
    // Counts down because later children cover earlier ones. A number without a group is skipped,
    // so maps need not have all ten.
    for (int number = 10; number >= 1; --number) {
        if (const tiled::ObjectGroup* group = map_.findObjectGroup("Level Objects" + std::to_string(number)))
            importLevelObjects(*group);
    }
    const auto platforms = map_.getLayerByName("PlatformExtend").showTiles();
    platforms->setColor(0xEBEBEB);
    planes_.terrain->addChild(platforms);
    // Added even if it is still empty. Signs put into it later keep their place between platforms
    // and terrain.
    planes_.terrain->addChild(signs_);
    planes_.terrain->addChild(map_.getLayerByName("Terrain").showTiles());
}

void Scenery::importLevelObjects(const tiled::ObjectGroup& group)
{
    const LevelColors& colors = colorsOf(styleLevel_);
    // Only the presence of the group's "color" property matters here, not its value.
    const std::uint32_t color = overrideColor(group.properties.has("color") ? colors.withColor : colors.withoutColor);
    auto container = std::make_shared<display::Container>();
    for (const tiled::ObjectData& object : group.objectList) {
        // These get no picture here. Signs, of type "Conversations", are built by `importSigns`.
        if (object.type == "DroppingCeiling" || object.type == "Conversations" || (object.type == "GradientQuad" && object.name == "hole"))
            continue;
        auto batch = std::make_shared<display::QuadBatch>();
        // The order of the tests matters: "UG" must come before the general gradient case, which
        // would otherwise take it. It passes `IN_THE_ROCK` directly, so an override of the virtual
        // `fillUnderground` does not affect terrain.
        if (object.type == "Quad")
            fillLevelQuad(*batch, object);
        else if (object.type == "GradientQuad" && object.name == "UG")
            fillUnderground(*batch, object, IN_THE_ROCK);
        else if (object.type == "GradientQuad")
            object.fillGradient(*batch, pure_);
        else if (const auto image = object.getImage()) {
            const bool keepsColor = level_ == 20 && group.name == "Level Objects3";
            // White stands for an image without a colour of its own, which takes the colour of the
            // group. Any other colour goes through the table: 0x3F6169 becomes 0x50808A.
            if (!keepsColor)
                image->setColor(image->color() == 0xFFFFFF ? color : overrideColor(image->color()));
            batch->addImage(*image);
        }
        container->addChild(batch);
    }
    planes_.terrain->addChild(container);
}

void Scenery::fillLevelQuad(display::QuadBatch& batch, const tiled::ObjectData& object) const
{
    const auto color = object.properties.color("color");
    for (const ColorGradient& gradient : COLOR_GRADIENTS) {
        // Compares the colour as the map gives it, before any override. An area without a colour
        // matches no entry and reaches the plain fill below.
        if (color != gradient.color)
            continue;
        // The fraction is dropped. For 0x7E1C47, a height of 400 gives 5 steps and is mirrored,
        // while 340 gives 4 and stays plain.
        const auto level = static_cast<unsigned>(object.height / gradient.band);
        const bool isMirrored = gradient.mirroredFrom != 0 && level >= gradient.mirroredFrom;
        const bool isPlain = gradient.mirroredFrom != 0 && !isMirrored;
        // A plain area passes `color1` twice, so the gradient has no visible change.
        return object.fillGradient(
            batch, pure_, { gradient.color1, isPlain ? gradient.color1 : gradient.color2, level, Direction::horizontal, isMirrored });
    }
    recolored(object).fillColor(batch, pure_);
}

void Scenery::importBackground()
{
    space::BasePlane& plane = *planes_.background;
    const double scroll = plane.hScrollSpeed();
    plane.addChild(map_.getBackgroundImageWith(pure_));

    const tiled::ObjectGroup& group = map_.getObjectGroupByName("Background");
    const auto pictures = showBackgroundObjects(group);
    tiled::offsetChildrenWithScrollRatio(*pictures, scroll);
    // The pictures are added either here or after the loop. An override of `arePicturesInFront`
    // must give the same answer both times, or they are added twice or not at all.
    if (!arePicturesInFront())
        plane.addChild(pictures);
    for (const tiled::ObjectData& object : group.objectList) {
        if (object.type != "Quad" && object.type != "GradientQuad")
            continue;
        auto batch = std::make_shared<display::QuadBatch>();
        tiled::ObjectData area = object;
        // The position moves to the batch, where it is scaled by the scroll speed: x = 1000 at
        // speed 0.5 puts it at 500. If the area kept its x, that would be counted a second time.
        area.x = 0;
        if (object.type == "Quad")
            recolored(area, BACKGROUND_COLORS).fillColor(*batch, pure_);
        else if (object.name == "UG")
            fillUnderground(*batch, area);
        else
            area.fillGradient(*batch, pure_, { 0x5D86AF, 0x39526B, 5 });
        batch->setX(object.x * scroll);
        plane.addChild(batch);
    }
    if (arePicturesInFront())
        plane.addChild(pictures);
}

void Scenery::flatten()
{
    for (space::BasePlane* plane : { planes_.foreground, planes_.background, planes_.terrain })
        plane->flatten();
}

std::shared_ptr<display::Container> Scenery::showBackgroundObjects(const tiled::ObjectGroup& group) const
{
    const auto pictures = group.showObjects();
    // White means that the pictures keep their own colours, which `setChildrenColor` would
    // replace.
    if (const std::uint32_t color = colorsOf(level_).background; color != 0xFFFFFF)
        tiled::setChildrenColor(*pictures, color);
    return pictures;
}

// Used for the background only. A subclass can override it and still call the version with an
// explicit look.
void Scenery::fillUnderground(display::QuadBatch& batch, const tiled::ObjectData& object) const
{
    fillUnderground(batch, object, colorsOf(styleLevel_).underground);
}

void Scenery::fillUnderground(display::QuadBatch& batch, const tiled::ObjectData& object, const Underground& look) const
{
    // One step for each full 100 pixels: a height of 450 gives 4.
    const auto bands = static_cast<unsigned>(object.height / 100);
    // Ice runs vertically and is mirrored; other ground runs horizontally, one way. The gradient
    // goes into the batch first so that the stones lie on top of it.
    object.fillGradient(
        batch, pure_, { look.color1, look.color2, bands, look.isIce ? Direction::vertical : Direction::horizontal, look.isIce });
    object.fillWithTextures(batch, underground_, look.stones, look.stonesAlpha, 3);
}

} // namespace scripts
