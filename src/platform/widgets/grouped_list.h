#pragma once

#include "widgets/list.h"

namespace widgets {

/// The title above a group of rows, or the text below the group.
class GroupHeader : public ItemRenderer {
public:
    /// The style names of headers and footers in a list with the style `GroupedList::INSET`.
    static constexpr const char* INSET_HEADER = "grouped-list-inset-header";
    static constexpr const char* INSET_FOOTER = "grouped-list-inset-footer";

    GroupHeader() { setTouchable(false); }

    std::type_index styleClass() const override { return typeid(GroupHeader); }
    /// The text looks the same in a disabled list.
    void setTextFormats(const TextFormats& value) override { ItemRenderer::setTextFormats({ value.normal, value.normal }); }
};

/// A list whose rows form groups, each with a title.
class GroupedList : public List {
public:
    /// The style name of a list whose groups stand apart from its edges.
    static constexpr const char* INSET = "grouped-list-inset";

    std::type_index styleClass() const override { return typeid(GroupedList); }

    struct Group {
        std::string header;
        ListCollection::Items children;
        std::string footer = {}; // empty: there is none
    };
    void setGroups(const std::vector<Group>& groups);
    /// Updates the titles and footers of the groups, but not the rows between them.
    void updateGroups();
    /// These set the style names of the headers and footers that are made from now on.
    void setHeaderStyleName(std::string value) { headerStyleName_ = std::move(value); }
    void setFooterStyleName(std::string value) { footerStyleName_ = std::move(value); }

protected:
    std::shared_ptr<ItemRenderer> makeRow(std::size_t index) override;

private:
    std::string headerStyleName_;
    std::string footerStyleName_;
};

} // namespace widgets
