#pragma once

#include "cycle/cycle.h"

#include <string_view>
#include <unordered_map>
#include <vector>

namespace cycle {

/// Cycles of a level that have left play and wait to be used again. The pool does not own them.
class Pool : public IRecycleBin {
public:
    /// Whether objects are handed out. While a level is being built they are only collected.
    void setOpen(bool value) { isOpen_ = value; }

    void recycleItem(Cycle& item) override;

    /// Resets and returns the item that was added last under this key. The default key stands for items of exactly this
    /// class. Returns a null pointer if there is none.
    template <class Item>
    Item* reuseItem(Cycle::Reset resetType = {}, const char* key = typeid(Item).name())
    {
        Item* item = takeItem<Item>(key);
        if (item)
            item->reset(resetType);
        return item;
    }
    /// Like `reuseItem`, but does not reset the item.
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
