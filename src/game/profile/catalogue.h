#pragma once

#include "profile/set_names.h"

#include <algorithm>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace profile {

class BaseEquipment;

/// What the four kinds of equipment offer alike over their table, `Item::rows()`.
template <class Item>
class Catalogue {
public:
    /// What shops show, in their order: the starting item, the plain ones, then one of each set that has one.
    static const std::vector<const Item*>& list()
    {
        static const std::vector<const Item*> list = makeList();
        return list;
    }

    static bool isFirstItem(const BaseEquipment& item) { return &item == list().front(); }
    static bool isLastItem(const BaseEquipment& item) { return &item == list().back(); }
    /// Browsing stops at both ends. Next to an item that is not in the list stands the first one.
    static const Item& getPrev(const BaseEquipment& item) { return neighbour(item, -1); }
    static const Item& getNext(const BaseEquipment& item) { return neighbour(item, 1); }

protected:
    static const Item* find(std::string_view id)
    {
        const auto rows = Item::rows();
        const auto row = std::ranges::find(rows, id, &Item::id);
        return row == rows.end() ? nullptr : &*row;
    }

    static const Item& get(std::string_view id)
    {
        if (const Item* item = find(id))
            return *item;
        throw std::out_of_range("No equipment has the id " + std::string(id));
    }

    /// Of several the first one that shops show.
    static const Item& getWith(std::string_view setName)
    {
        for (const Item* item : list()) {
            if (item->setName() == setName)
                return *item;
        }
        return row(setName);
    }

private:
    static const Item& row(std::string_view setName)
    {
        const auto rows = Item::rows();
        const auto row = std::ranges::find(rows, setName, &Item::setName);
        if (row == rows.end())
            throw std::out_of_range("No equipment is of the set " + std::string(setName));
        return *row;
    }

    static std::vector<const Item*> makeList()
    {
        std::vector<const Item*> list { &row(FREEDOM) };
        for (const Item& item : Item::rows()) {
            if (item.setName() == NA && item.frameTexture())
                list.push_back(&item);
        }
        for (const std::string_view setName : setNameList) {
            if (row(setName).frameTexture())
                list.push_back(&row(setName));
        }
        return list;
    }

    static const Item& neighbour(const BaseEquipment& item, int step)
    {
        const auto& items = list();
        const auto found = std::ranges::find(items, &item);
        const int index = found == items.end() ? 0 : static_cast<int>(found - items.begin()) + step;
        return *items[std::clamp(index, 0, static_cast<int>(items.size()) - 1)];
    }
};

} // namespace profile
