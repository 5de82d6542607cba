#pragma once

#include "base/geometry.h"
#include "display/picture.h"

#include <memory>
#include <string>

namespace display {

class Page;

/// A part of a page, told in units of the stage. Trimmed pictures remember their whole frame: a texture is as large as
/// its frame, and its pixels lie somewhere inside. Compared by identity: one name, one texture.
class Texture {
public:
    /// `region` in pixels of the page; `frame` in pixels too, seen from the region's corner. An empty frame means the region
    /// itself. Without a page the texture is transparent.
    Texture(std::shared_ptr<const Page> page, const base::Rectangle& region, double pixelsPerUnit = 1, const base::Rectangle& frame = {});

    /// Gives a picture to the current painter, which asks the source for it when the card has lost it. Without a source
    /// the picture itself is kept.
    static std::shared_ptr<const Texture> from(Picture picture, double pixelsPerUnit = 1, PictureSource source = {});

    double width() const { return width_; }
    double height() const { return height_; }
    double pixelsPerUnit() const { return pixelsPerUnit_; }

    /// Where the pixels lie within the texture, in units.
    const base::Rectangle& content() const { return content_; }
    /// Where the pixels lie on the page, in pixels.
    const base::Rectangle& region() const { return region_; }
    const std::shared_ptr<const Page>& page() const { return page_; }

    /// A part of this texture, told in units.
    std::shared_ptr<const Texture> part(const base::Rectangle& area) const;

private:
    std::shared_ptr<const Page> page_;
    base::Rectangle region_;
    base::Rectangle content_;
    double width_;
    double height_;
    double pixelsPerUnit_;
};

} // namespace display
