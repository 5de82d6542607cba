#include "widgets/page_indicator.h"

#include "display/touch.h"

namespace widgets {

void PageIndicator::setSelectedIndex(int value)
{
    value = std::clamp(value, 0, std::max(0, pageCount_ - 1));
    if (value == selectedIndex_)
        return;
    selectedIndex_ = value;
    invalidate();
    changed();
}

void PageIndicator::setSymbolFactories(SymbolFactory normal, SymbolFactory selected)
{
    normal_ = std::move(normal);
    selected_ = std::move(selected);
    invalidate();
}

void PageIndicator::refresh()
{
    removeChildren();
    double x = padding_.left, height = 0;
    for (int page = 0; page < pageCount_ && normal_ && selected_; ++page) {
        const auto symbol = page == selectedIndex_ ? selected_() : normal_();
        symbol->setTouchable(false); // it may be another one by the end of a touch
        addChild(symbol);
        const base::Point size = measure(*symbol);
        symbol->setPosition(x, padding_.top);
        x += size.x + gap_;
        height = std::max(height, size.y);
    }
    setMeasuredSize(x - gap_ + padding_.right, height + padding_.down());
}

void PageIndicator::onTouch(display::TouchEvent& event)
{
    if (const display::Touch* touch = event.touchOn(*this, display::TouchPhase::ended);
        touch && !touch->isCancelled && isEnabled() && pageCount_ > 0) {
        const double middle = width() * (selectedIndex_ + 0.5) / pageCount_;
        setSelectedIndex(selectedIndex_ + (touch->positionIn(*this).x > middle ? 1 : -1));
    }
    Control::onTouch(event);
}

} // namespace widgets
