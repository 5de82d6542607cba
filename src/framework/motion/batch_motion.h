#pragma once

#include "display/node.h"
#include "tween/timeline.h"

#include <map>

namespace motion {

/// A value, or a distance from what the property is at that moment: `byNow(-50)`.
struct Value {
    double number;
    bool isRelative;

    Value(double number, bool isRelative = false)
        : number(number)
        , isRelative(isRelative)
    {
    }
};
inline Value byNow(double distance) { return { distance, true }; }

using Values = std::map<display::Property, Value>;

enum class Batch {
    together,
    sequence // one after another
};

/// Puts the nodes at their start at once and moves them to their end, each in so many seconds. Ends that are distances
/// count from the start. Plays on the clock of displayed frames; keep what it answers, it ends with it.
tween::Running batchFromTo(const std::vector<std::shared_ptr<display::Node>>& nodes, Batch batch, double duration, const Values& from,
    const Values& to, double delay = 0, tween::Ease ease = tween::cubicOut);

} // namespace motion
