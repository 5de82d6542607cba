#pragma once

#include "profile/set_names.h"

#include <algorithm>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace profile {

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

    /// None if no item has this id.
    static const Item* find(std::string_view id)
    {
        const auto rows = Item::rows();
        const auto row = std::ranges::find(rows, id, &Item::id);
        return row == rows.end() ? nullptr : &*row;
    }

protected:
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
};

} // namespace profile
