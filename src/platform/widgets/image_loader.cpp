/*
 * Fits a picture into a control by means of a child image, which also holds the texture. `refresh`
 * first derives a size for the loader from the texture, then scales and centres the image within
 * the size that results. Changing the texture marks the loader for a new layout, while a new
 * colour goes straight to the image.
 */
#include "widgets/image_loader.h"

#include <cmath>

namespace widgets {

ImageLoader::ImageLoader(std::shared_ptr<const display::Texture> source)
    : image_(std::make_shared<display::Image>(std::move(source)))
{
    addChild(image_);
}

void ImageLoader::setSource(std::shared_ptr<const display::Texture> value)
{
    if (value == source())
        return;
    image_->setTexture(std::move(value));
    invalidate();
}

void ImageLoader::refresh()
{
    const double textureWidth = source() ? source()->width() : 0;
    const double textureHeight = source() ? source()->height() : 0;
    double wantedWidth = textureWidth * textureScale_;
    double wantedHeight = textureHeight * textureScale_;
    // With only one side set, the other follows from the shape of the texture, and `textureScale_`
    // has no effect: a texture of 200 by 100 at a set width of 50 gets a height of 25.
    if (source()) {
        if (!std::isnan(explicitWidth()) && std::isnan(explicitHeight()))
            wantedHeight = explicitWidth() * textureHeight / textureWidth;
        else if (std::isnan(explicitWidth()) && !std::isnan(explicitHeight()))
            wantedWidth = explicitHeight() * textureWidth / textureHeight;
    }
    setMeasuredSize(wantedWidth, wantedHeight);
    // The loader has its size by now, even without a texture. The divisions below need the size of
    // one.
    if (!source())
        return;

    // The smaller ratio makes the whole picture fit. A texture of 200 by 100 in a loader of 100 by
    // 100 has the ratios 0.5 and 1, so it is shown at 100 by 50, 25 below the top.
    const double scale = std::min(width() / textureWidth, height() / textureHeight);
    const double shownWidth = maintainAspectRatio_ ? textureWidth * scale : width();
    const double shownHeight = maintainAspectRatio_ ? textureHeight * scale : height();
    image_->setCanvasSize(shownWidth, shownHeight);
    image_->setPosition((width() - shownWidth) / 2, (height() - shownHeight) / 2);
}

const display::Access* ImageLoader::findAccess(display::Property property) const
{
    static constexpr display::Access TABLE[] = {
        display::member<&ImageLoader::source, &ImageLoader::setSource>(display::Property::source),
        display::member<&ImageLoader::textureScale, &ImageLoader::setTextureScale>(display::Property::textureScale),
        display::member<&ImageLoader::color, &ImageLoader::setColor>(display::Property::color),
    };
    // The loader's own properties come first; others are looked up in `Control`.
    const display::Access* own = display::find(TABLE, property);
    return own ? own : Control::findAccess(property);
}

} // namespace widgets
