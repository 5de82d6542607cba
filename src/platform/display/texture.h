#pragma once

#include "base/geometry.h"
#include "display/picture.h"

#include <memory>
#include <string>

namespace display {

class Page;

/// A part of a `Page`, measured in units of the stage. If a picture was trimmed, its texture is still as large as the whole
/// picture (the frame), and the pixels lie somewhere inside. Textures are compared by their address.
class Texture {
public:
    /// `region` is in pixels of the page. `frame` is in pixels, too, relative to the corner of the region. An empty frame
    /// means the region itself. Without a page the texture is transparent.
    Texture(std::shared_ptr<const Page> page, const base::Rectangle& region, double pixelsPerUnit = 1, const base::Rectangle& frame = {});

    /// Makes a texture of a picture. If the graphics card loses the picture, the source must return it again. Without a
    /// source, a copy of the picture is kept in memory.
    static std::shared_ptr<const Texture> from(Picture picture, double pixelsPerUnit = 1, PictureSource source = {});

    double width() const { return width_; }
    double height() const { return height_; }
    double pixelsPerUnit() const { return pixelsPerUnit_; }

    /// Where the pixels lie within the texture, in units.
    const base::Rectangle& content() const { return content_; }
    /// Where the pixels lie on the page, in pixels.
    const base::Rectangle& region() const { return region_; }
    const std::shared_ptr<const Page>& page() const { return page_; }

    /// A part of this texture. The area is in units.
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
