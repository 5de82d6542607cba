/*
 * Flattens groups into one collection, in which headers and footers are items of a private type
 * among the ordinary ones. `makeRow` and `updateGroups` recognise them by that type, and leave the
 * other items to `List` or untouched.
 */
#include "widgets/grouped_list.h"

namespace widgets {

namespace {

    struct HeaderItem : ListItem {
        HeaderItem(std::string text, bool isFooter)
            : text(std::move(text))
            , isFooter(isFooter)
        {
        }
        std::string label() const override { return text; }

        std::string text;
        bool isFooter;
    };

} // namespace

void GroupedList::setGroups(const std::vector<Group>& groups)
{
    ListCollection::Items items;
    for (const Group& group : groups) {
        // A header is added even if its text is empty, whereas an empty footer adds no row.
        items.push_back(std::make_shared<HeaderItem>(group.header, false));
        items.insert(items.end(), group.children.begin(), group.children.end());
        if (!group.footer.empty())
            items.push_back(std::make_shared<HeaderItem>(group.footer, true));
    }
    clearRows(); // a row cannot be reused as a header
    setDataProvider(std::make_shared<ListCollection>(std::move(items)));
}

void GroupedList::updateGroups()
{
    // Without a data provider the loop does not run. Provider and length are read again on each
    // pass.
    for (std::size_t i = 0; dataProvider() && i < dataProvider()->length(); ++i) {
        if (dynamic_cast<const HeaderItem*>(dataProvider()->itemAt(i).get()))
            dataProvider()->updateItemAt(i);
    }
}

std::shared_ptr<ItemRenderer> GroupedList::makeRow(std::size_t index)
{
    // The index counts headers and footers too. With two groups of three rows and no footers, the
    // second header has index 4.
    const auto* item = dynamic_cast<const HeaderItem*>(dataProvider()->itemAt(index).get());
    if (!item)
        return List::makeRow(index);
    auto header = std::make_shared<GroupHeader>();
    header->styleNames().add(item->isFooter ? footerStyleName_ : headerStyleName_);
    return header;
}

} // namespace widgets
