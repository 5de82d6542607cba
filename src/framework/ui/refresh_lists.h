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

/// The lists that a screen or a box keeps up to date.
class RefreshLists {
public:
    /// Makes all rows of a list read their items again. Does nothing if the collection is null.
    static void refreshListCollection(widgets::ListCollection* dataProvider);
    /// Makes only the titles of the groups read their data again.
    static void refreshHierarchicalCollection(widgets::GroupedList& list);

    /// Adds lists, grouped lists and the lists of pickers.
    template <class... Lists>
    void addRefreshList(Lists&... lists)
    {
        (refreshLists_.emplace_back(&listOf(lists)), ...);
    }

    enum class Invalidate {
        yes,
        no
    };
    /// Makes all rows read their items again. With `Invalidate::no`, the rows are not laid out again, and grouped lists
    /// only update the titles of their groups.
    void updateLists(Invalidate invalidate = Invalidate::yes) const;

private:
    static widgets::List& listOf(widgets::List& list) { return list; }
    static widgets::List& listOf(widgets::PickerList& picker);

    std::vector<base::Link<widgets::List>> refreshLists_;
};

} // namespace ui
