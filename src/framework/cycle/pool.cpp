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
    for (std::vector<Cycle*>& items = found->second; !items.empty();) {
        Cycle* item = items.back();
        items.pop_back();
        // Its spawn point or wave may have brought it back meanwhile.
        if (item->isDisposed() && !item->registry())
            return item;
    }
    return nullptr;
}

} // namespace cycle
