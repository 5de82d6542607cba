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
    if (source()) {
        if (!std::isnan(explicitWidth()) && std::isnan(explicitHeight()))
            wantedHeight = explicitWidth() * textureHeight / textureWidth;
        else if (std::isnan(explicitWidth()) && !std::isnan(explicitHeight()))
            wantedWidth = explicitHeight() * textureWidth / textureHeight;
    }
    setMeasuredSize(wantedWidth, wantedHeight);
    if (!source())
        return;

    const double scale = std::min(width() / textureWidth, height() / textureHeight);
    const double shownWidth = textureWidth * scale;
    const double shownHeight = textureHeight * scale;
    image_->setCanvasSize(shownWidth, shownHeight);
    image_->setPosition((width() - shownWidth) / 2, (height() - shownHeight) / 2);
}

std::optional<display::PropertyValue> ImageLoader::property(display::Property property) const
{
    switch (property) {
    case display::Property::source:
        return source();
    case display::Property::textureScale:
        return textureScale_;
    case display::Property::color:
        return static_cast<double>(color());
    default:
        return Control::property(property);
    }
}

bool ImageLoader::setProperty(display::Property property, const display::PropertyValue& value)
{
    switch (property) {
    case display::Property::source:
        setSource(std::get<std::shared_ptr<const display::Texture>>(value));
        return true;
    case display::Property::textureScale:
        setTextureScale(std::get<double>(value));
        return true;
    case display::Property::color:
        setColor(static_cast<std::uint32_t>(std::get<double>(value)));
        return true;
    default:
        return Control::setProperty(property, value);
    }
}

} // namespace widgets
