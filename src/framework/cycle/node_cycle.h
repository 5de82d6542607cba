#pragma once

#include "cycle/cycle.h"

#include <cstddef>
#include <span>
#include <vector>

namespace cycle {

/// Updates its children in order. It does not own them: the object that makes a cycle keeps it, mostly as a member.
class NodeCycle : public Cycle, public IRecycleBin {
public:
    ~NodeCycle() override;

    bool isRegistered(const Cycle& item) const { return item.registry_ == this; }
    std::span<Cycle* const> children() const { return children_; }

    /// Appends a child. If `update` is running, it still updates this child.
    template <class Item>
    Item& registerCycle(Item& item)
    {
        insert(item, children_.size());
        return item;
    }
    /// Adds a child before all others.
    template <class Item>
    Item& registerFirst(Item& item)
    {
        insert(item, 0);
        return item;
    }
    /// Releases a child. If it is disposed, its recycle bin receives it. The order of the other children may change.
    void unregisterCycle(Cycle& item);
    /// Registers a child that another node has released.
    void recycleItem(Cycle& item) override { registerCycle(item); }

    void setActivated(bool value) override;
    void init() override;
    void reset(Reset type = {}) override;
    bool update() override;

    /// Whether the node switches its children on and off together with itself; that is the default.
    void setBatchActivate(bool value) { hasBatchActivate_ = value; }

    /// Writes to the log which cycles below this node were never disposed. Call it at the end of a level.
    void validateDispose() const;

protected:
    template <class Item>
    Item& registerAt(Item& item, std::size_t index)
    {
        insert(item, index);
        return item;
    }
    /// Makes the object its own registry, so that no node can register it.
    void registerInItself();

private:
    friend class Cycle;

    void insert(Cycle& item, std::size_t index);
    void remove(Cycle& item);

    std::vector<Cycle*> children_;
    std::vector<Cycle*> disposed_; ///< the disposed children that the running `update` has found
    static constexpr std::size_t NO_PASS = -1;
    std::size_t current_ = NO_PASS; ///< the child whose turn it is in the running `update`
    bool hasBatchActivate_ = true;
};

} // namespace cycle
