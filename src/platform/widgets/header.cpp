#include "widgets/header.h"

namespace widgets {

Header::Header(std::string title)
    : title_(std::make_shared<TextRenderer>(std::move(title)))
{
    title_->setTouchable(false);
    addChild(title_);
}

void Header::setItem(std::shared_ptr<display::Node>& place, std::shared_ptr<display::Node> value)
{
    replacePart(place, std::move(value));
    invalidate();
}

void Header::setBackgroundSkin(std::shared_ptr<display::Node> value)
{
    replacePart(backgroundSkin_, std::move(value), 0);
    invalidate();
}

void Header::refresh()
{
    const base::Point left = leftItem_ ? measure(*leftItem_) : base::Point {};
    const base::Point right = rightItem_ ? measure(*rightItem_) : base::Point {};
    const double ends = std::max(left.x, right.x) > 0 ? std::max(left.x, right.x) + titleGap_ : 0;
    title_->setMaxWidth((explicitWidth() == explicitWidth() ? explicitWidth() : maxWidth()) - padding_.across() - 2 * ends);
    const base::Point title = measure(*title_);
    setMeasuredSize(title.x + 2 * ends + padding_.across(), std::max({ title.y, left.y, right.y }) + padding_.down());

    const auto middle = [this](double size) { return padding_.top + (height() - padding_.down() - size) / 2; };
    title_->setPosition((width() - title.x) / 2, middle(title.y));
    if (leftItem_)
        leftItem_->setPosition(padding_.left, middle(left.y));
    if (rightItem_)
        rightItem_->setPosition(width() - padding_.right - right.x, middle(right.y));
    stretch(backgroundSkin_);
}

} // namespace widgets
