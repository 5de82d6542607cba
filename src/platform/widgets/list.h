#pragma once

#include "widgets/item_renderer.h"
#include "widgets/scroller.h"

namespace widgets {

/// Shows the items of a collection in rows, one of which can be selected.
class List : public Scroller {
public:
    using ItemRendererFactory = std::function<std::shared_ptr<ItemRenderer>()>;

    List();

    std::type_index styleClass() const override { return typeid(List); }

    const std::shared_ptr<ListCollection>& dataProvider() const { return dataProvider_; }
    void setDataProvider(std::shared_ptr<ListCollection> value);

    bool hasItemRendererFactory() const { return itemRendererFactory_ != nullptr; }
    void setItemRendererFactory(ItemRendererFactory value);
    /// The style names that each row gets before it is styled.
    const StyleNames& itemRendererStyleNames() const { return itemRendererStyleNames_; }
    void setItemRendererStyleNames(StyleNames value) { itemRendererStyleNames_ = std::move(value); }

    /// The layout of the rows. Unless another one is set, they stand below each other, as wide as the list.
    Layout* layout() const { return layout_.get(); }
    void setLayout(std::shared_ptr<Layout> value);
    /// Whether nobody has set a layout yet.
    bool hasDefaultLayout() const { return hasDefaultLayout_; }

    bool isSelectable() const { return isSelectable_; }
    void setSelectable(bool value);
    /// The place of the selected item; -1 if there is none.
    int selectedIndex() const { return selectedIndex_; }
    void setSelectedIndex(int value);
    std::shared_ptr<ListItem> selectedItem() const;

    /// Emitted when the selection has changed.
    base::Signal<> changed;
    /// Rows of some kinds emit this when they are tapped; a plain `ItemRenderer` does not. In a selectable list the tapped
    /// row is already selected by then.
    base::Signal<const std::shared_ptr<ListItem>&> itemTriggered;

    /// The row at a place, or none.
    ItemRenderer* rowAt(std::size_t index) const { return index < rows_.size() ? rows_[index].get() : nullptr; }

    /// Scrolls the item to the middle of the view, as far as that is possible.
    void scrollToIndex(std::size_t index, double seconds = 0);

    base::Point scrollStep() const override;

protected:
    void refresh() override;
    base::Point layOutContent(const Room& room) override;
    void onSeen(const base::Rectangle& area) override;
    void onChildResized(Control&) override { invalidate(); }

    /// Removes all rows. The next `refresh` makes new ones.
    void clearRows();
    /// Makes the row of an item. Derived lists make several kinds.
    virtual std::shared_ptr<ItemRenderer> makeRow(std::size_t index);

private:
    void refreshRows();
    Layout::Items items() const;

    std::shared_ptr<ListCollection> dataProvider_;
    base::Connection changing_;
    base::Connection updating_;
    ItemRendererFactory itemRendererFactory_;
    StyleNames itemRendererStyleNames_;
    std::shared_ptr<Layout> layout_;
    std::vector<std::shared_ptr<ItemRenderer>> rows_;
    int selectedIndex_ = -1;
    bool hasDefaultLayout_ = true;
    bool isSelectable_ = true;
    bool areRowsOld_ = true;
};

} // namespace widgets
