#include "ui/sticky_icon.h"

namespace ui {

StickyIcon::StickyIcon(std::shared_ptr<const display::Texture> texture, widgets::Control& stickyTo, ValidateFunc validateFunc)
    : KitImage(std::move(texture))
    , control_(&stickyTo)
    , validateFunc_(std::move(validateFunc))
    , resized_(stickyTo.resized.connect([this] { place(); }))
{
    setTouchable(false);
}

void StickyIcon::setOffset(Offset value)
{
    offset_ = value;
    move();
}

void StickyIcon::setAdditionalOffset(double x, double y)
{
    additionalOffset_ = { x, y };
    move();
}

void StickyIcon::validate()
{
    KitImage::validate();
    place();
}

void StickyIcon::place()
{
    move();
    if (control_ && validateFunc_)
        validateFunc_(*this);
}

void StickyIcon::move()
{
    if (!control_)
        return;
    const double width = control_->width(), height = control_->height();
    base::Point place { control_->x() + additionalOffset_.x, control_->y() + additionalOffset_.y };
    if (const auto* ratio = std::get_if<Ratio>(&offset_)) {
        place.x += ratio->x * width;
        place.y += ratio->y * height;
    } else {
        const Border& border = std::get<Border>(offset_);
        if (border.left != 0 || border.right != 0)
            place.x += border.left != 0 ? border.left : width - border.right;
        if (border.top != 0 || border.bottom != 0)
            place.y += border.top != 0 ? border.top : height - border.bottom;
    }
    setPosition(place);
}

} // namespace ui
