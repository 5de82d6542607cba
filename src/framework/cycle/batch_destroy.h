#pragma once

#include <algorithm>
#include <memory>
#include <vector>

namespace cycle {

/// Holds objects of any type and releases them together, in the order in which they were added.
class BatchDestroy {
public:
    BatchDestroy() = default;
    BatchDestroy(const BatchDestroy&) = delete;
    BatchDestroy& operator=(const BatchDestroy&) = delete;
    ~BatchDestroy() { destroy(); }

    template <class Item>
    Item& addChild(std::shared_ptr<Item> item)
    {
        children_.push_back(item);
        return *item;
    }
    /// Releases one child before the others. The last child moves to its place in the order.
    void removeChild(const void* item)
    {
        const auto place = std::ranges::find(children_, item, &std::shared_ptr<void>::get);
        if (place == children_.end())
            return;
        std::swap(*place, children_.back());
        children_.pop_back();
    }
    void destroy()
    {
        for (std::shared_ptr<void>& child : children_)
            child.reset();
        children_.clear();
    }

private:
    std::vector<std::shared_ptr<void>> children_;
};

} // namespace cycle
