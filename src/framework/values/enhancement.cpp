#include "values/enhancement.h"

#include <algorithm>

namespace values {

std::function<void()> BaseEnhancement::RegenerateFunc(NumericProperty& target, double regenRatePerFrame)
{
    return [&target, regenRatePerFrame] { target.setValue(target.value() + regenRatePerFrame); };
}

bool BaseEnhancement::update()
{
    NodeCycle::update();
    if (const auto perform = performFunc) // a copy, since the function may replace this enhancement
        perform();
    return true;
}

BaseEnhancement* EnhancementCollection::getEnhancement(std::uint32_t enhancementCode) const
{
    const auto place = std::ranges::find(enhancements_, enhancementCode, [](const auto& item) { return item->code(); });
    return place == enhancements_.end() ? nullptr : place->get();
}

bool EnhancementCollection::setEnhancement(std::unique_ptr<BaseEnhancement> value)
{
    const auto place = std::ranges::find(enhancements_, value->code(), [](const auto& item) { return item->code(); });
    if (place == enhancements_.end()) {
        registerCycle(*enhancements_.emplace_back(std::move(value)));
        return true;
    }
    const BaseEnhancement& current = **place;
    const bool yields = current.priority() == BaseEnhancement::YIELDING
        || (current.priority() != BaseEnhancement::FIXED && value->priority() > current.priority());
    if (current.isActivated() && !yields)
        return false;
    *place = std::move(value);
    registerCycle(**place);
    return true;
}

void EnhancementCollection::setActivate(std::uint32_t enhancementCode, bool value)
{
    if (BaseEnhancement* enhancement = getEnhancement(enhancementCode))
        enhancement->setActivated(value);
    if (value)
        currentActivatedEnhancement_ |= enhancementCode;
    else
        currentActivatedEnhancement_ &= ~enhancementCode;
}

void EnhancementCollection::activateAll()
{
    for (const auto& enhancement : enhancements_)
        setActivate(enhancement->code(), true);
}

void EnhancementCollection::deactivateAll()
{
    for (const auto& enhancement : enhancements_)
        setActivate(enhancement->code(), false);
}

bool EnhancementCollection::update()
{
    NodeCycle::update();
    currentActivatedEnhancement_ = 0;
    for (const auto& enhancement : enhancements_) {
        if (enhancement->isActivated())
            currentActivatedEnhancement_ |= enhancement->code();
    }
    return true;
}

} // namespace values
