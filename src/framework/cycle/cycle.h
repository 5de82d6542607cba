#pragma once

#include "base/interruptible.h"
#include "base/link.h"

#include <typeinfo>

namespace cycle {

class Cycle;
class NodeCycle;

/// Takes over what a node lets go of: a pool, another node, or an owner that keeps the cycle anyway and need do nothing.
class IRecycleBin {
public:
    virtual ~IRecycleBin() = default;

    virtual void recycleItem(Cycle& item) = 0;
};

/// What lives inside a running level: initialised once, updated once per step while it is activated, disposed when it
/// leaves play, and brought back by a reset.
class Cycle : public base::Linkable {
public:
    /// Why it is reset.
    enum class Reset {
        newLife,
        INIT_CYCLE, ///< `init` performs it: few objects begin a new life on it
        // Behaviour trees and state machines perform these on themselves:
        INACTIVATE_CYCLE, ///< the node was deactivated
        RESET_BY_TRANSITION, ///< the machine goes from one state to another
        RESET_BY_NO_NEXT_STATE, ///< the machine goes back to its default state
        RESET_BY_INVALID_NEXT_STATE
    };

    Cycle() = default;
    /// Leaves its node.
    virtual ~Cycle();

    bool isInited() const { return isInited_; }
    bool isDisposed() const { return isDisposed_; }

    virtual bool isActivated() const { return isActivated_; }
    virtual void setActivated(bool value) { isActivated_ = value; }

    /// Prepares the cycle for play; a second call does nothing. Every later reset restores the activation that the cycle has
    /// now.
    virtual void init();
    /// Begins a life, mostly a new one.
    virtual void reset(Reset type = {});
    /// Does the work of one step. False if it skipped that, or if a call has destroyed the cycle.
    virtual bool update() { return true; }
    /// Leaves play: its node lets go of it after its next pass.
    virtual void dispose();

    /// The node that updates this cycle, or none.
    NodeCycle* registry() const { return registry_; }

    /// Where the cycle goes when it was disposed and its node lets go of it, to be used again. A pool finds it by the key,
    /// a text that lives as long as the program; without one by its class.
    void setRecycle(IRecycleBin& bin, const char* key = nullptr)
    {
        recycleBin_ = &bin;
        recycleKey_ = key;
    }
    bool canRecycle() const { return recycleBin_ != nullptr; }
    IRecycleBin* recycleBin() const { return recycleBin_; }
    const char* recycleKey() const { return recycleKey_ ? recycleKey_ : typeid(*this).name(); }

protected:
    using Work = base::Interruptible::Work;
    base::Interruptible work_; ///< its calls may destroy the cycle

private:
    friend class NodeCycle;

    bool isInited_ = false;
    bool isActivated_ = true;
    bool defaultActivated_ = true;
    bool isDisposed_ = false;
    NodeCycle* registry_ = nullptr;
    IRecycleBin* recycleBin_ = nullptr;
    const char* recycleKey_ = nullptr;
};

/// Whether the item that a link leads to is in play. A link also leads to what has left play, until its next life begins.
template <class Item>
bool isInPlay(const base::Link<Item>& link)
{
    return link && !link->isDisposed();
}

} // namespace cycle
