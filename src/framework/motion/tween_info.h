#pragma once

#include "display/property.h"
#include "tween/ease.h"

#include <map>

namespace motion {

/// The new value of a property or, as in `byNow(-50)`, a distance from its current value.
struct Value {
    double number;
    bool isRelative;

    Value(double number, bool isRelative = false)
        : number(number)
        , isRelative(isRelative)
    {
    }
    friend bool operator==(const Value&, const Value&) = default;
};
inline Value byNow(double distance) { return { distance, true }; }

using Values = std::map<display::Property, Value>;

/// The property values at the start or the end of a movement, and its ease.
struct TweenInfo {
    Values vars = {};
    tween::Ease transitionType = tween::cubicOut;

    /// A copy in which the given values replace the old ones.
    TweenInfo clone(Values outputVars = {}, tween::Ease transition = nullptr) const
    {
        outputVars.insert(vars.begin(), vars.end());
        return { std::move(outputVars), transition ? transition : transitionType };
    }
};

} // namespace motion
