#pragma once

#include "base/signal.h"
#include "display/texture.h"

#include <memory>
#include <string>
#include <vector>

namespace widgets {

/// The data that a row of a list shows. Rows read it again when they are told that it has changed.
class ListItem {
public:
    virtual ~ListItem() = default;

    virtual std::string label() const = 0;
    /// The picture of the row, if it has one.
    virtual std::shared_ptr<const display::Texture> texture() const { return {}; }
    /// A second picture at the far end of the row, such as an arrow.
    virtual std::shared_ptr<const display::Texture> accessoryTexture() const { return {}; }
};

/// The items that a list shows. Several lists can share a collection.
class ListCollection {
public:
    using Items = std::vector<std::shared_ptr<ListItem>>;

    ListCollection() = default;
    explicit ListCollection(Items items)
        : items_(std::move(items))
    {
    }

    std::size_t length() const { return items_.size(); }
    const std::shared_ptr<ListItem>& itemAt(std::size_t index) const { return items_.at(index); }
    const Items& items() const { return items_; }

    void add(std::shared_ptr<ListItem> item)
    {
        items_.push_back(std::move(item));
        changed();
    }
    void removeAll() { setItems({}); }
    void setItems(Items items)
    {
        items_ = std::move(items);
        changed();
    }

    /// Call this when an item has changed.
    void updateItemAt(std::size_t index) { itemUpdated(index); }
    void updateAll()
    {
        for (std::size_t i = 0; i < length(); ++i)
            itemUpdated(i);
    }

    /// Emitted when items were added, removed or replaced.
    base::Signal<> changed;
    base::Signal<std::size_t> itemUpdated;

private:
    Items items_;
};

} // namespace widgets
