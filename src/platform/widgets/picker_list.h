#pragma once

#include "widgets/list.h"

namespace widgets {

/// A button that shows the chosen item. A tap on it opens a list of choices; a tap outside the list closes it.
class PickerList : public Button {
public:
    /// The style names of the list and of its rows.
    static constexpr const char* LIST = "picker-list-list";
    static constexpr const char* ITEM_RENDERER = "picker-list-item-renderer";

    PickerList();

    std::type_index styleClass() const override { return typeid(PickerList); }

    void setDataProvider(std::shared_ptr<ListCollection> value) { list_->setDataProvider(std::move(value)); }
    int selectedIndex() const { return list_->selectedIndex(); }
    void setSelectedIndex(int value) { list_->setSelectedIndex(value); }
    std::shared_ptr<ListItem> selectedItem() const { return list_->selectedItem(); }
    /// Sets the function that makes the button's label from the chosen item. Without it, the button shows the item's own label.
    void setLabelFunction(std::function<std::string(const ListItem&)> value);
    /// Emitted when the player has chosen an item.
    base::Signal<> picked;

    List& list() { return *list_; }
    /// The room that stays free around the open list.
    double margin() const { return margin_; }
    void setMargin(double value) { margin_ = value; }

    void trigger() override;

protected:
    void onRemovedFromStage() override;

private:
    void showSelected();

    std::shared_ptr<List> list_;
    std::vector<base::Connection> listening_;
    base::Connection touches_; // connected while the list is open
    std::function<std::string(const ListItem&)> labelFunction_;
    double margin_ = 0;
};

} // namespace widgets
