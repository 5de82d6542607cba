#pragma once

#include "base/link.h"

#include <vector>

namespace widgets {
class GroupedList;
class List;
class ListCollection;
class PickerList;
} // namespace widgets

namespace ui {

/// The lists that a screen or a box keeps fresh.
class RefreshLists {
public:
    /// Has all rows of a list ask their items anew. Without a collection nothing happens.
    static void refreshListCollection(widgets::ListCollection* dataProvider);
    /// Has only the titles of the groups ask anew.
    static void refreshHierarchicalCollection(widgets::GroupedList& list);

    /// Adds lists, grouped lists and the lists of pickers.
    template <class... Lists>
    void addRefreshList(Lists&... lists)
    {
        (refreshLists_.emplace_back(&listOf(lists)), ...);
    }

    enum class Invalidate {
        yes, // the rows are laid out anew, too
        no
    };
    /// Has all rows ask their items anew. Those of groups do so only when they are laid out.
    void updateLists(Invalidate invalidate = Invalidate::yes) const;

private:
    static widgets::List& listOf(widgets::List& list) { return list; }
    static widgets::List& listOf(widgets::PickerList& picker);

    std::vector<base::Link<widgets::List>> refreshLists_;
};

} // namespace ui
