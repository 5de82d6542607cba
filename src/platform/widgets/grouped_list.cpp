#include "widgets/grouped_list.h"

namespace widgets {

namespace {

    class HeaderItem : public ListItem {
    public:
        explicit HeaderItem(std::string label)
            : label_(std::move(label))
        {
        }
        std::string label() const override { return label_; }

    private:
        std::string label_;
    };

} // namespace

void GroupedList::setGroups(const std::vector<Group>& groups)
{
    ListCollection::Items items;
    for (const Group& group : groups) {
        items.push_back(std::make_shared<HeaderItem>(group.header));
        items.insert(items.end(), group.children.begin(), group.children.end());
    }
    clearRows(); // a row cannot become a header
    setDataProvider(std::make_shared<ListCollection>(std::move(items)));
}

std::shared_ptr<ItemRenderer> GroupedList::makeRow(std::size_t index)
{
    if (std::dynamic_pointer_cast<HeaderItem>(dataProvider()->itemAt(index)))
        return std::make_shared<GroupHeader>();
    return List::makeRow(index);
}

} // namespace widgets
