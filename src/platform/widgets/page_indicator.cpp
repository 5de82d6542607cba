#include "widgets/page_indicator.h"

#include "base/log.h"
#include "display/touch.h"

#include <stdexcept>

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

std::shared_ptr<TiledLayout> PageIndicator::createLayout(Direction layoutDirection, Direction scrollDirection)
{
    layoutDirection_ = layoutDirection;
    auto layout = layoutDirection == Direction::horizontal ? tiledRowsLayoutFactory() : tiledColumnsLayoutFactory();
    layout->paging = scrollDirection == Direction::horizontal ? TiledLayout::Paging::horizontal : TiledLayout::Paging::vertical;
    layout->horizontalAlign = HorizontalAlign::left;
    layout->verticalAlign = VerticalAlign::top;
    return layout;
}

void PageIndicator::bindTo(List& list)
{
    if (!list.layout())
        throw std::logic_error("Need a layout before binding to page indicator.");
    list_ = &list;
    list.setSnapsToPages(true);
    list.setScrollBars(Scroller::Bars::none);
    if (!layoutDirection_) {
        if (const auto* tiles = dynamic_cast<const TiledLayout*>(list.layout()))
            layoutDirection_ = tiles->direction();
        else
            base::log("[WARNING] Layout cannot have paging.");
    }
    bound_.clear();
    bound_.push_back(list.created.connect([this] { countPages(); }));
    bound_.push_back(list.scrollComplete.connect([this] { followList(); }));
    bound_.push_back(changed.connect([this] { turnList(); }));
    if (list.isCreated())
        countPages();
}

void PageIndicator::countPages()
{
    if (!layoutDirection_)
        setPageCount(0);
    else
        setPageCount(*layoutDirection_ == Direction::horizontal ? list_->horizontalPageCount() : list_->verticalPageCount());
}

void PageIndicator::followList()
{
    isFollowing_ = true;
    if (!layoutDirection_)
        setSelectedIndex(0);
    else
        setSelectedIndex(*layoutDirection_ == Direction::horizontal ? list_->horizontalPageIndex() : list_->verticalPageIndex());
    isFollowing_ = false;
}

void PageIndicator::turnList()
{
    if (!layoutDirection_ || isFollowing_ || !list_)
        return;
    if (*layoutDirection_ == Direction::horizontal)
        list_->scrollToPage(selectedIndex_, 0);
    else
        list_->scrollToPage(0, selectedIndex_);
}

void PageIndicator::refresh()
{
    removeChildren();
    double x = padding_.left, height = 0;
    for (int page = 0; page < pageCount_ && normal_ && selected_; ++page) {
        const auto symbol = page == selectedIndex_ ? selected_() : normal_();
        symbol->setTouchable(false); // symbols may be replaced during a touch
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
