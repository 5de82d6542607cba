/*
 * Turns the description of a skin into a new display node, and chooses the description that fits a
 * button's state. The kind of skin decides the kind of node, which is then scaled and given its
 * properties. An empty skin gives null, so callers must expect to get no picture.
 */
#include "widgets/skin.h"

#include "base/log.h"
#include "display/image.h"
#include "display/quad.h"
#include "display/three_slice.h"

namespace widgets {

namespace {

    std::shared_ptr<display::Node> makePicture(const SkinTexture& skin)
    {
        if (!skin.texture)
            return {};
        if (skin.grid.isEmpty())
            return std::make_shared<display::Image>(skin.texture);
        // A middle part as high as the texture leaves no border above or below, so only its
        // horizontal extent matters.
        if (skin.grid.height >= skin.texture->height())
            return std::make_shared<display::ThreeSlice>(skin.texture, skin.grid.x, skin.grid.width);
        return std::make_shared<display::NineSlice>(skin.texture, skin.grid);
    }

} // namespace

std::shared_ptr<display::Node> makeSkin(const Skin& skin, const SkinProperties& properties)
{
    std::shared_ptr<display::Node> node;
    if (const auto* texture = std::get_if<SkinTexture>(&skin))
        node = makePicture(*texture);
    else if (const auto* color = std::get_if<std::uint32_t>(&skin))
        node = std::make_shared<display::Quad>(1, 1, *color);
    if (!node)
        return {};
    // The scale comes before the other properties so that an explicit size wins: a width of 40 at
    // scale 0.5 becomes 20, and a width property of 100 then makes it 100.
    if (const auto scale = properties.find(display::Property::textureScale); scale != properties.end()) {
        node->setWidth(node->width() * scale->second);
        node->setHeight(node->height() * scale->second);
    }
    for (const auto& [property, value] : properties) {
        if (!node->setProperty(property, value) && property != display::Property::textureScale)
            base::log(std::string("[WARNING] A skin has no property ") + display::nameOf(property) + ".");
    }
    return node;
}

const Skin& StateSkins::of(ButtonState state, bool isSelected) const
{
    if (const auto found = cases.find({ state, isSelected }); found != cases.end())
        return found->second;
    // An exact case has already won here, even one with an empty skin. A selected button without
    // its own default looks like an unselected one.
    return isSelected && !std::holds_alternative<std::monostate>(selectedByDefault) ? selectedByDefault : byDefault;
}

} // namespace widgets
