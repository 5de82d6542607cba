#pragma once

#include "base/interruptible.h"
#include "base/link.h"

#include <typeinfo>

namespace cycle {

class Cycle;
class NodeCycle;

/// Receives a cycle that has left play, as soon as its `NodeCycle` releases it. A `Pool`, for example, keeps the cycle so
/// that it can be used again.
class IRecycleBin {
public:
    virtual ~IRecycleBin() = default;

    virtual void recycleItem(Cycle& item) = 0;
};

/// An object in a running level. It is initialised once, updated once per step while it is activated, disposed when it
/// leaves play, and brought back by a reset.
class Cycle : public base::Linkable {
public:
    /// The reasons for a reset.
    enum class Reset {
        newLife,
        INIT_CYCLE, ///< the first reset, which `init` performs
        // Only behaviour trees and state machines use these:
        INACTIVATE_CYCLE, ///< the tree or the machine was deactivated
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

    /// Prepares the cycle for play; a second call does nothing. Every later reset restores the activation that the cycle
    /// has now.
    virtual void init();
    /// Brings the cycle into play with its default activation. Every type except `INIT_CYCLE` also begins a new life, which
    /// ends all links to the old one.
    virtual void reset(Reset type = {});
    /// Does the work of one step. Returns false if the step was skipped, or if the cycle was destroyed during it.
    virtual bool update() { return true; }
    /// Takes the cycle out of play. Its node releases it later, at the end of an `update`.
    virtual void dispose();

    /// The node that updates this cycle, or none.
    NodeCycle* registry() const { return registry_; }

    /// Sets the bin that receives the cycle when its node releases it after `dispose`. A pool finds the cycle by the key, a
    /// text that must live as long as the program. Without a key the pool finds it by its class.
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
    base::Interruptible work_; ///< notices when a call destroys the cycle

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

/// Whether the item of a link is in play. A link stays valid after the item has left play, until the item's next life
/// begins.
template <class Item>
bool isInPlay(const base::Link<Item>& link)
{
    return link && !link->isDisposed();
}

} // namespace cycle
