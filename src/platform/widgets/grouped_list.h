#pragma once

#include "widgets/list.h"

namespace widgets {

/// The title above a group of rows.
class GroupHeader : public ItemRenderer {
public:
    GroupHeader() { setTouchable(false); }

    std::type_index styleClass() const override { return typeid(GroupHeader); }
};

/// A list whose rows stand in groups with a title each.
class GroupedList : public List {
public:
    std::type_index styleClass() const override { return typeid(GroupedList); }

    struct Group {
        std::string header;
        ListCollection::Items children;
    };
    void setGroups(const std::vector<Group>& groups);

protected:
    std::shared_ptr<ItemRenderer> makeRow(std::size_t index) override;
};

} // namespace widgets
