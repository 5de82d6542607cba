/*
 * Searches an event's touches in their listed order for the first one whose target is inside a
 * node.
 */
#include "display/touch.h"

#include <algorithm>

namespace display {

namespace {

    template <class Condition>
    const Touch* first(const std::vector<Touch>& touches, Condition condition)
    {
        const auto touch = std::find_if(touches.begin(), touches.end(), condition);
        // The pointer leads into the event's own list, so it must not outlive the event.
        return touch == touches.end() ? nullptr : &*touch;
    }

} // namespace

const Touch* TouchEvent::touchOn(const Node& node) const
{
    // A touch may have no target, which is why that is tested first.
    return first(touches_, [&](const Touch& touch) { return touch.target && touch.target->isInside(node); });
}

const Touch* TouchEvent::touchOn(const Node& node, TouchPhase phase) const
{
    return first(touches_, [&](const Touch& touch) { return touch.phase == phase && touch.target && touch.target->isInside(node); });
}

} // namespace display
