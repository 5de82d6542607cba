#include "ui/base_component.h"

namespace ui {

void BaseComponent::setBackgroundSkin(std::shared_ptr<display::Node> value)
{
    if (backgroundSkin_ && backgroundSkin_ != value)
        backgroundSkin_->removeFromParent();
    backgroundSkin_ = std::move(value);
    if (isInitialized() && backgroundSkin_)
        addChildAt(backgroundSkin_, 0);
    invalidate();
}

void BaseComponent::initialize()
{
    if (backgroundSkin_)
        addChildAt(backgroundSkin_, 0);
}

void BaseComponent::refresh()
{
    fill(backgroundSkin(), autoFillBackgroundSkin_);
}

void BaseComponent::fill(display::Node* skin, AutoFill autoFill) const
{
    if (!skin || autoFill == AutoFill::no)
        return;
    skin->setPosition(0, 0);
    skin->setWidth(width());
    skin->setHeight(height());
}

void BaseSheet::setForegroundSkin(std::shared_ptr<display::Node> value)
{
    if (foregroundSkin_ && foregroundSkin_ != value)
        foregroundSkin_->removeFromParent();
    foregroundSkin_ = std::move(value);
    if (isInitialized() && foregroundSkin_)
        addChildAt(foregroundSkin_, backgroundSkin() ? 1 : 0);
    invalidate();
}

void BaseSheet::initialize()
{
    BaseComponent::initialize();
    if (foregroundSkin_)
        addChild(foregroundSkin_);
}

void BaseSheet::refresh()
{
    BaseComponent::refresh();
    fill(foregroundSkin(), autoFillForegroundSkin_);
}

} // namespace ui
