/*
 * Turns the objects of a map into images and filled areas. Each fill shifts the object's rectangle
 * by the offset, lets the object's properties replace the arguments, and leaves the drawing to
 * `motion`. `showObjects` builds a container for a whole group and calls either the given function
 * or `getImage` for each object. The functions at the end adjust the direct children of such a
 * container afterwards.
 */
#include "tiled/object_group.h"

#include "base/numbers.h"

#include <algorithm>

namespace tiled {

namespace {

    // Works on a copy, so the object itself stays where the map put it.
    base::Rectangle moved(base::Rectangle area, base::Point offset)
    {
        area.x += offset.x;
        area.y += offset.y;
        return area;
    }

} // namespace

display::Node& ObjectData::setPointTo(display::Node& picture) const
{
    picture.setPosition(x, y);
    return picture;
}

display::Node& ObjectData::setSizeTo(display::Node& picture) const
{
    picture.setWidth(width);
    picture.setHeight(height);
    return picture;
}

std::shared_ptr<display::Image> ObjectData::getImage(base::Point offset, display::Container* parent) const
{
    if (!tile)
        return nullptr;
    auto image = tile->image();
    // The object's y is the bottom edge of the tile, while the image is placed by its top edge.
    // With y 96 and a tile 32 high, the image goes to 64.
    image->setPosition(x + offset.x, y - tile->height + offset.y);
    image->setColor(properties.color("color").value_or(0xFFFFFF));
    if (parent)
        parent->addChild(image);
    return image;
}

void ObjectData::fillColor(
    motion::FillParent parent, const motion::TexturePointer& white, std::uint32_t color, double alpha, base::Point offset) const
{
    // Only the object's own property "alpha" can make the area transparent, not the argument.
    motion::fillColor(parent, moved(*this, offset), white, properties.color("color").value_or(color),
        properties.number("alpha", std::max(alpha, display::OPAQUE)));
}

void ObjectData::fillGradient(
    motion::FillParent parent, const motion::TexturePointer& white, motion::Gradient gradient, base::Point offset) const
{
    gradient.level = base::toUint32(properties.number("level", gradient.level));
    using Direction = motion::Gradient::Direction;
    // Without the property, the direction in the argument stays. With it, any text other than
    // "VERTICAL" means horizontal.
    if (properties.has("type"))
        gradient.direction = properties.text("type") == "VERTICAL" ? Direction::vertical : Direction::horizontal;
    // Any text that is not empty turns mirroring on. The property cannot turn off mirroring that
    // the argument asks for.
    gradient.mirrored = gradient.mirrored || !properties.text("isMirror").empty();
    gradient.color1 = properties.color("color1").value_or(gradient.color1);
    gradient.color2 = properties.color("color2").value_or(gradient.color2);
    gradient.alpha1 = properties.number("alpha1", gradient.alpha1);
    gradient.alpha2 = properties.number("alpha2", gradient.alpha2);
    motion::fillGradient(parent, moved(*this, offset), white, gradient);
}

void ObjectData::fillWithTextures(motion::FillParent parent, std::span<const motion::TexturePointer> textures, std::uint32_t color,
    double alpha, double scale, base::Point offset) const
{
    motion::fillWithTextures(parent, moved(*this, offset), textures, properties.color("color").value_or(color),
        properties.number("alpha", alpha), properties.number("scale", scale));
}

std::shared_ptr<display::Container> ObjectGroup::showObjects(const ShowObjectFunc& showObjectFunc) const
{
    auto group = std::make_shared<display::Container>();
    group->setName(name);
    group->setAlpha(alpha);
    group->setVisible(visible);
    for (const ObjectData& object : objectList) {
        // A given function replaces the default image entirely, so it must add its own nodes to
        // the group.
        if (showObjectFunc)
            showObjectFunc(object, *group);
        else
            object.getImage({}, group.get());
    }
    return group;
}

void offsetChildrenWithScrollRatio(display::Container& group, double hScrollSpeed, double vScrollSpeed)
{
    // Overwrites the positions, so call this once per group: at speed 0.5, an x of 800 becomes
    // 400, and a second call would make it 200.
    for (const auto& child : group.children())
        child->setPosition(child->x() * hScrollSpeed, child->y() * vScrollSpeed);
}

void setChildrenColor(display::Container& group, std::uint32_t color)
{
    for (const auto& child : group.children()) {
        // Children that are not images are skipped, and images nested deeper are not reached. The
        // colour replaces the tint that `getImage` took from the object.
        if (auto* image = dynamic_cast<display::Image*>(child.get()))
            image->setColor(color);
    }
}

void setChildrenScale(display::Container& group, double scale)
{
    for (const auto& child : group.children())
        child->setScale(scale);
}

} // namespace tiled
