/*
 * Init saves the current activation as the default, dispose switches the cycle off, and a later
 * reset restores that default and clears the disposed flag.
 */
#include "cycle/cycle.h"

#include "cycle/node_cycle.h"

namespace cycle {

Cycle::~Cycle()
{
    if (registry_)
        registry_->remove(*this);
}

void Cycle::init()
{
    if (isInited_)
        return;
    isInited_ = true;
    defaultActivated_ = isActivated_;
    reset(Reset::INIT_CYCLE);
}

void Cycle::reset(Reset type)
{
    if (type != Reset::INIT_CYCLE)
        beginNewLife();
    setActivated(defaultActivated_);
    isDisposed_ = false;
}

void Cycle::dispose()
{
    setActivated(false);
    isDisposed_ = true;
}

} // namespace cycle
