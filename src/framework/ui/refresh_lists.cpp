#include "ui/refresh_lists.h"

#include "widgets/grouped_list.h"
#include "widgets/picker_list.h"

namespace ui {

void RefreshLists::refreshListCollection(widgets::ListCollection* dataProvider)
{
    if (dataProvider)
        dataProvider->updateAll();
}

void RefreshLists::refreshHierarchicalCollection(widgets::GroupedList& list)
{
    list.updateGroups();
}

void RefreshLists::updateLists(Invalidate invalidate) const
{
    for (const auto& list : refreshLists_) {
        if (!list)
            continue;
        auto* const grouped = dynamic_cast<widgets::GroupedList*>(list.get());
        if (grouped && invalidate == Invalidate::no)
            refreshHierarchicalCollection(*grouped);
        else
            refreshListCollection(list->dataProvider().get());
        if (invalidate == Invalidate::yes)
            list->invalidate();
    }
}

widgets::List& RefreshLists::listOf(widgets::PickerList& picker)
{
    return picker.list();
}

} // namespace ui
