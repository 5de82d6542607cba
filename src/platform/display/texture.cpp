/*
 * Turns pixel areas of a page into textures measured in stage units. The constructor divides by
 * pixelsPerUnit, and part() multiplies by it to get back to pixels before it makes another texture
 * on the same page.
 */
#include "display/texture.h"

#include "display/painter.h"

namespace display {

Texture::Texture(std::shared_ptr<const Page> page, const base::Rectangle& region, double pixelsPerUnit, const base::Rectangle& frame)
    : page_(std::move(page))
    , region_(region)
    , pixelsPerUnit_(pixelsPerUnit)
{
    const base::Rectangle whole = frame.isEmpty() ? base::Rectangle { 0, 0, region.width, region.height } : frame;
    // The frame's corner is relative to the region, so its sign is flipped to place the pixels: a
    // frame at x = -2 with 2 pixels per unit puts them 1 unit from the left.
    content_ = { -whole.x / pixelsPerUnit, -whole.y / pixelsPerUnit, region.width / pixelsPerUnit, region.height / pixelsPerUnit };
    width_ = whole.width / pixelsPerUnit;
    height_ = whole.height / pixelsPerUnit;
}

std::shared_ptr<const Texture> Texture::from(Picture picture, double pixelsPerUnit, PictureSource source)
{
    const auto kept = std::make_shared<const Picture>(std::move(picture));
    const auto page = Painter::current().createPage(
        *kept, source ? std::move(source) : [kept] { return *kept; });
    return std::make_shared<Texture>(page, base::Rectangle { 0, 0, double(page->width()), double(page->height()) }, pixelsPerUnit);
}

std::shared_ptr<const Texture> Texture::part(const base::Rectangle& area) const
{
    const base::Rectangle seen = area.intersection(content_);
    const auto pixels = [this](double units) { return units * pixelsPerUnit_; };
    const base::Rectangle region { region_.x + pixels(seen.x - content_.x), region_.y + pixels(seen.y - content_.y), pixels(seen.width),
        pixels(seen.height) };
    // The part of the area without pixels survives as a margin of the frame, so the new texture is
    // as large as the area.
    const base::Rectangle frame { pixels(area.x - seen.x), pixels(area.y - seen.y), pixels(area.width), pixels(area.height) };
    return std::make_shared<Texture>(page_, region, pixelsPerUnit_, frame);
}

} // namespace display
