#include "app/base_frame.h"

#include <algorithm>
#include <limits>

namespace app {

namespace {

    double widthOf(const display::Node& object, std::optional<double> width)
    {
        return width ? *width * object.scaleX() : object.width();
    }

    double heightOf(const display::Node& object, std::optional<double> height)
    {
        return height ? *height * object.scaleY() : object.height();
    }

    double share(std::optional<double> room, double size)
    {
        return room ? *room / size : std::numeric_limits<double>::max();
    }

} // namespace

void BaseFrame::alignRight(display::Node& object, std::optional<double> objectWidth, double offsetX) const
{
    object.setX(sWidth() - widthOf(object, objectWidth) + offsetX);
}

void BaseFrame::alignCenter(display::Node& object, std::optional<double> objectWidth, double offsetX) const
{
    object.setX((sWidth() - widthOf(object, objectWidth)) / 2 + offsetX);
}

void BaseFrame::alignBottom(display::Node& object, std::optional<double> objectHeight, double offsetY) const
{
    object.setY(sHeight() - heightOf(object, objectHeight) + offsetY);
}

void BaseFrame::alignMiddle(display::Node& object, std::optional<double> objectHeight, double offsetY) const
{
    object.setY((sHeight() - heightOf(object, objectHeight)) / 2 + offsetY);
}

void BaseFrame::fitScreen(display::Node& object, const Box& size, const Box& room, const Box& limit) const
{
    if (room.width || room.height)
        object.setScale(
            std::min(share(room.width, widthOf(object, size.width)), share(room.height, heightOf(object, size.height))));
    const double width = widthOf(object, size.width), height = heightOf(object, size.height);
    if (width > limit.width.value_or(width) || height > limit.height.value_or(height))
        object.setScale(object.scaleX() * std::min(share(limit.width, width), share(limit.height, height)));
}

} // namespace app
