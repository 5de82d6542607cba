#include "space/frame_collection.h"

#include "space/coordination.h"

namespace space {

FrameCollection2D::FrameCollection2D(BaseCoordination* snapTo)
    : snapTo_(snapTo)
{
    setTouchable(false);
}

void FrameCollection2D::setActivated(bool value)
{
    isNew_ |= value && !isActivated_;
    isActivated_ = value;
    setVisible(value);
}

void FrameCollection2D::setColor(std::uint32_t color)
{
    for (const auto& child : children())
        child->setProperty(display::Property::color, double(color));
}

bool FrameCollection2D::update()
{
    glide_.begin(*this);
    if (std::exchange(isNew_, false))
        glide_.interrupt();
    if (updateOnceOnly_ && !hasChanged_)
        return false;
    hasChanged_ = false;
    if (snapTo_) {
        setX(snapTo_->x());
        setY(snapTo_->y());
        setRotation(snapTo_->rotation());
        setScaleX(snapTo_->isMirrorX() ? -snapTo_->scaleX() : snapTo_->scaleX());
        setScaleY(snapTo_->isMirrorY() ? -snapTo_->scaleY() : snapTo_->scaleY());
    }
    return true;
}

} // namespace space
