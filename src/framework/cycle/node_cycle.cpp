#include "cycle/node_cycle.h"

#include "base/class_name.h"
#include "base/log.h"

#include <algorithm>
#include <stdexcept>

namespace cycle {

NodeCycle::~NodeCycle()
{
    for (Cycle* child : children_)
        child->registry_ = nullptr;
    if (registry_ == this)
        registry_ = nullptr;
}

void NodeCycle::insert(Cycle& item, std::size_t index)
{
    if (item.registry_ == this)
        return;
    if (item.registry_)
        throw std::logic_error("Double registry occur!");
    index = std::min(index, children_.size());
    children_.insert(children_.begin() + index, &item);
    if (current_ != NO_PASS && index <= current_)
        ++current_; // no child has its turn twice
    item.registry_ = this;
    if (isInited() && !item.isInited())
        item.init();
}

void NodeCycle::registerInItself()
{
    if (registry_)
        throw std::logic_error("It is not need to boot up manually.");
    registry_ = this;
}

void NodeCycle::unregisterCycle(Cycle& item)
{
    if (item.registry_ != this)
        throw std::logic_error("Cannot unregister.");
    remove(item);
    if (item.recycleBin_ && item.isDisposed())
        item.recycleBin_->recycleItem(item);
}

void NodeCycle::remove(Cycle& item)
{
    item.registry_ = nullptr;
    std::erase(disposed_, &item);
    auto place = std::ranges::find(children_, &item);
    if (place == children_.end())
        return;
    // The last child fills the gap. But if a running `update` has already reached the gap, the last child would miss its
    // turn there. So the current child moves into the gap, and the last child moves to where the current child was.
    // `update` visits that place next.
    if (current_ < children_.size() && place <= children_.begin() + current_) {
        *place = children_[current_];
        place = children_.begin() + current_;
        --current_;
    }
    *place = children_.back();
    children_.pop_back();
}

void NodeCycle::setActivated(bool value)
{
    if (value == Cycle::isActivated())
        return;
    Cycle::setActivated(value);
    if (!hasBatchActivate_)
        return;
    for (std::size_t i = 0; i < children_.size(); ++i) {
        // Disposed children are not switched on again.
        if (!value || !children_[i]->isDisposed())
            children_[i]->setActivated(value);
    }
}

void NodeCycle::init()
{
    for (std::size_t i = 0; i < children_.size(); ++i)
        children_[i]->init();
    Cycle::init();
}

void NodeCycle::reset(Reset type)
{
    if (type != Reset::INIT_CYCLE) {
        for (std::size_t i = 0; i < children_.size(); ++i)
            children_[i]->reset(type);
    }
    Cycle::reset(type);
}

bool NodeCycle::update()
{
    const Work work(work_);
    for (current_ = 0; current_ < children_.size(); ++current_) {
        Cycle& child = *children_[current_];
        if (child.isDisposed())
            disposed_.push_back(&child);
        else if (child.isActivated())
            child.update();
        if (work.isInterrupted())
            return false;
    }
    current_ = NO_PASS;
    for (std::size_t i = 0; i < disposed_.size();) {
        Cycle& child = *disposed_[i];
        if (child.isDisposed())
            unregisterCycle(child); // takes it off the list
        else
            ++i; // brought back meanwhile
    }
    disposed_.clear();
    return true;
}

void NodeCycle::validateDispose() const
{
    for (std::size_t i = children_.size(); i-- > 0;) {
        if (const auto* node = dynamic_cast<const NodeCycle*>(children_[i]))
            node->validateDispose();
    }
    for (std::size_t i = children_.size(); i-- > 0;) {
        if (!children_[i]->isDisposed())
            base::log("[WARNING] Destroyed but NOT disposed: " + base::className(*this) + " => " + base::className(*children_[i]));
    }
}

} // namespace cycle
