#pragma once

#include "base/log.h"
#include "base/random.h"
#include "profile/base_equipment.h"
#include "profile/set_names.h"

#include <algorithm>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace profile {

/// Functions over the table of a kind of equipment, `Item::rows()`. All four kinds have them.
template <class Item>
class Catalogue {
public:
    /// The items that the player can browse in the castle, in their order: the starting item, the plain ones, then one item
    /// of each set that has one of this kind.
    static const std::vector<const Item*>& list()
    {
        static const std::vector<const Item*> list = makeList();
        return list;
    }

    // These functions follow the order of `list`. An item that is not in the list counts as standing before the first.
    static bool isFirstItem(const BaseEquipment& item) { return &item == list().front(); }
    static bool isLastItem(const BaseEquipment& item) { return &item == list().back(); }
    static const Item& getPrev(const BaseEquipment& item) { return *list()[static_cast<std::size_t>(std::max(placeOf(item) - 1, 0))]; }
    static const Item& getNext(const BaseEquipment& item)
    {
        return *list()[static_cast<std::size_t>(std::min(placeOf(item) + 1, static_cast<int>(list().size()) - 1))];
    }
    /// A random item of `list`.
    static const Item& getRandom() { return *base::getRandom(list()); }

    /// The item with this id, or none.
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

    /// The item of a set, or none. If there are several, it is the first in `list`.
    static const Item* getWith(std::string_view setName)
    {
        const auto shown = std::ranges::find(list(), setName, &Item::setName);
        return shown == list().end() ? row(setName) : *shown;
    }

private:
    static const Item* row(std::string_view setName)
    {
        const auto rows = Item::rows();
        const auto row = std::ranges::find(rows, setName, &Item::setName);
        return row == rows.end() ? nullptr : &*row;
    }
    static int placeOf(const BaseEquipment& item)
    {
        const auto place = std::ranges::find(list(), &item);
        return place == list().end() ? -1 : static_cast<int>(place - list().begin());
    }

    static std::vector<const Item*> makeList()
    {
        std::vector<const Item*> list { row(FREEDOM) };
        for (const Item& item : Item::rows()) {
            if (!item.frameTexture() && !item.isSkipped())
                base::log("WARNING: Beware this equipment: " + std::string(item.setName()));
            else if (item.setName() == NA)
                list.push_back(&item);
        }
        for (const std::string_view setName : setNameList) {
            if (row(setName)->frameTexture())
                list.push_back(row(setName));
        }
        return list;
    }
};

} // namespace profile
