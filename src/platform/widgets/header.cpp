/*
 * Arranges a title and two groups of items in a bar. `refresh` first measures the items and the
 * title to find the size of the bar, then places everything by the size that results, which an
 * explicit size or a limit may have changed. The title is centred on the whole bar, so the wider
 * group decides how much room is kept free on both sides.
 */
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

void Header::setItems(Items& items, Items value)
{
    for (const auto& item : items)
        removeChild(*item);
    items = std::move(value);
    for (const auto& item : items)
        addChild(item);
    invalidate();
}

double Header::widthOf(const Items& items) const
{
    // The loop adds a gap for every item, one more than lies between them; the start value turns
    // that extra one into the title gap. Two items of 30 with a gap of 5 and a title gap of 12
    // give 7 + 35 + 35 = 77.
    double width = items.empty() ? 0 : titleGap_ - gap_;
    for (const auto& item : items)
        width += measure(*item).x + gap_;
    return width;
}

void Header::refresh()
{
    const double left = widthOf(leftItems_);
    const double right = widthOf(rightItems_);
    const double besides = padding_.across() + 2 * std::max(left, right); // the title stays in the middle
    const double room = std::isnan(explicitWidth()) ? maxWidth() : explicitWidth();
    const base::Point title = title_->fitWidth(room - besides);
    double highest = title.y;
    for (const Items* items : { &leftItems_, &rightItems_ }) {
        // `widthOf` has already measured the items, and so laid them out; their heights are
        // current here.
        for (const auto& item : *items)
            highest = std::max(highest, item->height());
    }
    setMeasuredSize(title.x + besides, highest + padding_.down());

    const auto middleFor = [this](double high) { return padding_.top + (height() - padding_.down() - high) / 2; };
    title_->setPosition((width() - title.x) / 2, middleFor(title.y));
    const auto place = [&](const Items& items, double x) {
        for (const auto& item : items) {
            item->setPosition(x, middleFor(item->height()));
            x += item->width() + gap_;
        }
    };
    place(leftItems_, padding_.left);
    // `right` includes the title gap, which lies before the first item, so it is added back. With
    // a width of 400, a padding of 10, and 77 and 12 as above, the items start at 325 and end at
    // 390.
    place(rightItems_, width() - padding_.right - right + titleGap_);
    stretch(backgroundSkin_);
}

} // namespace widgets
