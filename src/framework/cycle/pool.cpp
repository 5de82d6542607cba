#include "cycle/pool.h"

namespace cycle {

void Pool::recycleItem(Cycle& item)
{
    if (item.canRecycle())
        items_[item.recycleKey()].push_back(&item);
}

Cycle* Pool::take(const char* key)
{
    const auto found = items_.find(key);
    if (!isOpen_ || found == items_.end())
        return nullptr;
    for (auto& items = found->second; !items.empty();) {
        Cycle* const item = items.back().get();
        items.pop_back();
        // The item may have been destroyed since, or its spawn point or wave has brought it back.
        if (item && item->isDisposed() && !item->registry())
            return item;
    }
    return nullptr;
}

} // namespace cycle
