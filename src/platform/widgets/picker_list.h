#pragma once

#include "widgets/list.h"

namespace widgets {

/// A button that shows the chosen item; a tap opens the list to choose from.
class PickerList : public Button {
public:
    PickerList();

    std::type_index styleClass() const override { return typeid(PickerList); }

    void setDataProvider(std::shared_ptr<ListCollection> value) { list_->setDataProvider(std::move(value)); }
    int selectedIndex() const { return list_->selectedIndex(); }
    void setSelectedIndex(int value) { list_->setSelectedIndex(value); }
    /// The player has chosen an item.
    base::Signal<> picked;

    List& list() { return *list_; }
    /// What stays free around the open list.
    void setMargin(double value) { margin_ = value; }

    void trigger() override;

private:
    std::shared_ptr<List> list_;
    std::vector<base::Connection> listening_;
    double margin_ = 0;
};

} // namespace widgets
