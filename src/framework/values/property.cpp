#include "values/property.h"

#include <algorithm>

namespace values {

void BaseProperty::addBinder(std::shared_ptr<IBinder> binder)
{
    if (std::ranges::find(binders_, binder) != binders_.end())
        return;
    binders_.push_back(binder);
    const Work work(work_);
    if (!binder->refresh(*this) && !work.isInterrupted())
        removeBinder(*binder);
}

void BaseProperty::removeBinder(const IBinder& binder)
{
    const auto place = std::ranges::find(binders_, &binder, &std::shared_ptr<IBinder>::get);
    if (place == binders_.end())
        return;
    std::swap(*place, binders_.back());
    binders_.pop_back();
}

void BaseProperty::refreshBinders()
{
    const Work work(work_);
    for (std::size_t i = binders_.size(); i-- > 0;) {
        const std::shared_ptr<IBinder> binder = binders_[i]; // a copy, since refreshing may add and remove binders
        const bool isShown = binder->refresh(*this);
        if (work.isInterrupted())
            return;
        if (!isShown)
            removeBinder(*binder);
        i = std::min(i, binders_.size());
    }
}

void BaseProperty::dispose()
{
    if (isDisposed())
        return;
    Cycle::dispose();
    refreshBinders();
}

} // namespace values
