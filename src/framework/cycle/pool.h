#pragma once

#include "cycle/cycle.h"

#include <typeindex>
#include <unordered_map>
#include <vector>

namespace cycle {

/// Cycles of a level that have left play and wait to be used again, by class. It owns nothing.
class Pool {
public:
    /// While a level is being built, its objects are collected but not handed out.
    void setOpen(bool value) { isOpen_ = value; }

    /// Called by the node that lets go of the item.
    void recycleItem(Cycle& item);

    /// The item of exactly this class that came in last, with a new life; none when there is none.
    template <class Item>
    Item* reuseItem(std::string_view resetType = {})
    {
        Item* item = static_cast<Item*>(take(typeid(Item)));
        if (item)
            item->reset(resetType);
        return item;
    }

private:
    Cycle* take(std::type_index type);

    bool isOpen_ = false;
    std::unordered_map<std::type_index, std::vector<Cycle*>> items_;
};

} // namespace cycle
