#pragma once

#include "widgets/list.h"

namespace ui {

/// The lists that a screen or a box keeps fresh.
class RefreshLists {
public:
    void addRefreshList(widgets::List& list) { refreshLists_.emplace_back(&list); }

    /// All rows ask their items anew.
    void updateLists() const
    {
        for (const auto& list : refreshLists_) {
            if (list && list->dataProvider())
                list->dataProvider()->updateAll();
        }
    }

private:
    std::vector<base::Link<widgets::List>> refreshLists_;
};

} // namespace ui
