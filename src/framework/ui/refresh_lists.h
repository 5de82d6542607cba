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
    /// All rows of a list ask their items anew. Nothing without a collection.
    static void refreshListCollection(widgets::ListCollection* dataProvider);
    /// Only the titles of the groups do.
    static void refreshHierarchicalCollection(widgets::GroupedList& list);

    /// Lists, grouped ones and those behind a picker.
    template <class... Lists>
    void addRefreshList(Lists&... lists)
    {
        (refreshLists_.emplace_back(&listOf(lists)), ...);
    }

    enum class Invalidate {
        yes, // the rows are laid out anew, too
        no
    };
    /// All rows ask their items anew; those of groups only while they are laid out.
    void updateLists(Invalidate invalidate = Invalidate::yes) const;

private:
    static widgets::List& listOf(widgets::List& list) { return list; }
    static widgets::List& listOf(widgets::PickerList& picker);

    std::vector<base::Link<widgets::List>> refreshLists_;
};

} // namespace ui
