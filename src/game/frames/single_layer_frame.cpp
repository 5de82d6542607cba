#include "frames/single_layer_frame.h"

#include "catalog/frame_resource.h"

namespace frames {

SingleLayerFrame::SingleLayerFrame(const FrameParser& setting, const Placement& start)
    : display::Image(setting.emptyTexture(), setting.width(), setting.height())
    , setting_(setting)
    , start_(start)
{
    setTouchable(false);
    SingleLayerFrame::reset();
}

void SingleLayerFrame::setTexture(std::shared_ptr<const display::Texture> value)
{
    Image::setTexture(value ? std::move(value) : setting_.emptyTexture());
}

void SingleLayerFrame::setSprite(catalog::Sprite sprite)
{
    sprite_ = sprite;
    setTexture(catalog::FrameResource::texture(sprite));
}

void SingleLayerFrame::setSprite(catalog::Sprite sprite, std::uint32_t color, double alpha)
{
    setSprite(sprite);
    setColor(color);
    setAlpha(alpha);
}

void SingleLayerFrame::reset()
{
    setting_.setPivot(*this);
    setScaleX(start_.scaleX);
    setScaleY(start_.scaleY);
    setAlpha(1);
    setRelativeCoordination();
}

void SingleLayerFrame::setRelativeCoordination(double dx, double dy, double dRotation)
{
    setAbsoluteCoordination(start_.x + dx, start_.y + dy, start_.rotation + dRotation);
}

void SingleLayerFrame::setAbsoluteCoordination(double x, double y, double rotation)
{
    setPosition(x, y);
    setRotation(rotation);
}

void SingleLayerFrame::setAbsoluteScale(double x, double y)
{
    setScaleX(x);
    setScaleY(y);
}

std::shared_ptr<SingleLayerFrame> SingleLayerFrame::clone(std::shared_ptr<SingleLayerFrame> frame) const
{
    if (!frame)
        frame = std::make_shared<SingleLayerFrame>(setting_);
    frame->sprite_ = sprite_;
    frame->setTexture(isEmptyTexture() ? nullptr : texture());
    frame->setVisible(isVisible());
    frame->setPivot({ pivotX(), pivotY() });
    frame->setAbsoluteCoordination(x(), y(), rotation());
    frame->setAbsoluteScale(scaleX(), scaleY());
    frame->setAlpha(alpha());
    return frame;
}

} // namespace frames
