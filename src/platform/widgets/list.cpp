#include "widgets/list.h"

namespace widgets {

List::List()
{
    auto rows = std::make_shared<VerticalLayout>();
    rows->horizontalAlign = HorizontalAlign::justify;
    layout_ = std::move(rows);
}

void List::setDataProvider(std::shared_ptr<ListCollection> value)
{
    dataProvider_ = std::move(value);
    const auto renew = [this] {
        areRowsOld_ = true;
        invalidate();
    };
    changing_ = dataProvider_ ? dataProvider_->changed.connect([this, renew] {
        if (selectedIndex_ >= static_cast<int>(dataProvider_->length()))
            setSelectedIndex(-1);
        renew();
    })
                              : base::Connection {};
    updating_ = dataProvider_ ? dataProvider_->itemUpdated.connect([this](std::size_t index) {
        if (ItemRenderer* row = rowAt(index))
            row->updateData();
    })
                              : base::Connection {};
    setSelectedIndex(-1);
    renew();
}

void List::setItemRendererFactory(ItemRendererFactory value)
{
    itemRendererFactory_ = std::move(value);
    clearRows();
}

void List::clearRows()
{
    content().removeChildren();
    rows_.clear();
    areRowsOld_ = true;
    invalidate();
}

void List::setLayout(std::shared_ptr<Layout> value)
{
    layout_ = std::move(value);
    hasDefaultLayout_ = false;
    invalidate();
}

void List::setSelectable(bool value)
{
    isSelectable_ = value;
    if (!value)
        setSelectedIndex(-1);
}

void List::setSelectedIndex(int value)
{
    if (value == selectedIndex_)
        return;
    const int before = std::exchange(selectedIndex_, value);
    for (const int index : { before, value }) {
        if (ItemRenderer* row = index < 0 ? nullptr : rowAt(static_cast<std::size_t>(index)))
            row->setSelected(index == value);
    }
    changed();
}

std::shared_ptr<ListItem> List::selectedItem() const
{
    const auto index = static_cast<std::size_t>(selectedIndex_);
    return selectedIndex_ >= 0 && dataProvider_ && index < dataProvider_->length() ? dataProvider_->itemAt(index) : nullptr;
}

std::shared_ptr<ItemRenderer> List::makeRow(std::size_t)
{
    return itemRendererFactory_ ? itemRendererFactory_() : std::make_shared<ItemRenderer>();
}

void List::refreshRows()
{
    const std::size_t length = dataProvider_ ? dataProvider_->length() : 0;
    while (rows_.size() > length) {
        content().removeChild(*rows_.back());
        rows_.pop_back();
    }
    for (std::size_t i = 0; i < length; ++i) {
        if (i == rows_.size()) {
            rows_.push_back(makeRow(i));
            for (const std::string& name : itemRendererStyleNames_)
                rows_[i]->styleNames().add(name);
        }
        rows_[i]->setPlace(*this, i);
        rows_[i]->setData(dataProvider_->itemAt(i));
        rows_[i]->setSelected(static_cast<int>(i) == selectedIndex_);
        if (!rows_[i]->parent())
            content().addChild(rows_[i]);
    }
}

Layout::Items List::items() const
{
    Layout::Items items;
    for (const auto& row : rows_)
        items.push_back(row.get());
    return items;
}

base::Point List::layOutContent(const Room& room)
{
    return layout_->layOut(items(), room);
}

void List::refresh()
{
    if (std::exchange(areRowsOld_, false))
        refreshRows();
    Scroller::refresh();
}

void List::onSeen(const base::Rectangle& area)
{
    for (const auto& row : rows_)
        row->setVisible(!isClipped() || !row->bounds().intersection(area).isEmpty());
}

base::Point List::scrollStep() const
{
    return rows_.empty() ? Scroller::scrollStep() : base::Point { rows_.front()->width(), rows_.front()->height() };
}

void List::scrollToIndex(std::size_t index, double seconds)
{
    validate();
    if (rowAt(index))
        scrollTo(layout_->scrollPositionFor(index, items(), view()), seconds);
}

} // namespace widgets
