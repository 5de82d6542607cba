#include "cycle/pool.h"

namespace cycle {

void Pool::recycleItem(Cycle& item)
{
    items_[typeid(item)].push_back(&item);
}

Cycle* Pool::take(std::type_index type)
{
    const auto found = items_.find(type);
    if (!isOpen_ || found == items_.end() || found->second.empty())
        return nullptr;
    Cycle* item = found->second.back();
    found->second.pop_back();
    return item;
}

} // namespace cycle
