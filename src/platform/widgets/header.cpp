#include "widgets/header.h"

#include <cmath>

namespace widgets {

Header::Header(std::string title)
    : title_(std::make_shared<TextRenderer>(std::move(title)))
{
    title_->setTouchable(false);
    addChild(title_);
}

void Header::setBackgroundSkin(std::shared_ptr<display::Node> value)
{
    replacePart(backgroundSkin_, std::move(value), 0);
    invalidate();
}

void Header::refresh()
{
    const double room = std::isnan(explicitWidth()) ? maxWidth() : explicitWidth();
    const base::Point title = title_->fitWidth(room - padding_.across());
    setMeasuredSize(title.x + padding_.across(), title.y + padding_.down());
    title_->setPosition((width() - title.x) / 2, padding_.top + (height() - padding_.down() - title.y) / 2);
    stretch(backgroundSkin_);
}

} // namespace widgets
