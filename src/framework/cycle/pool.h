#pragma once

#include "cycle/cycle.h"

#include <string_view>
#include <unordered_map>
#include <vector>

namespace cycle {

/// Cycles of a level that have left play and wait to be used again. It owns nothing.
class Pool : public IRecycleBin {
public:
    /// Whether objects are handed out. While a level is being built they are only collected.
    void setOpen(bool value) { isOpen_ = value; }

    void recycleItem(Cycle& item) override;

    /// The item of exactly this class, or of another key, that came in last. It begins a new life. None if there is no such
    /// item.
    template <class Item>
    Item* reuseItem(Cycle::Reset resetType = {}, const char* key = typeid(Item).name())
    {
        Item* item = takeItem<Item>(key);
        if (item)
            item->reset(resetType);
        return item;
    }
    /// Like `reuseItem`, but the caller resets the item himself.
    template <class Item>
    Item* takeItem(const char* key = typeid(Item).name())
    {
        return dynamic_cast<Item*>(take(key));
    }

private:
    Cycle* take(const char* key);

    bool isOpen_ = false;
    std::unordered_map<std::string_view, std::vector<base::Link<Cycle>>> items_;
};

} // namespace cycle
