#include "ui/refresh_lists.h"

#include "widgets/picker_list.h"

namespace ui {

void RefreshLists::updateLists(Invalidate invalidate) const
{
    for (const auto& list : refreshLists_) {
        if (list && list->dataProvider())
            list->dataProvider()->updateAll();
        if (list && invalidate == Invalidate::yes)
            list->invalidate();
    }
}

widgets::List& RefreshLists::listOf(widgets::PickerList& picker)
{
    return picker.list();
}

} // namespace ui
