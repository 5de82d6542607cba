#pragma once

#include "display/property.h"
#include "tween/ease.h"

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
    friend bool operator==(const Value&, const Value&) = default;
};
inline Value byNow(double distance) { return { distance, true }; }

using Values = std::map<display::Property, Value>;

/// Where a movement begins or ends, and its shape.
struct TweenInfo {
    Values vars = {};
    tween::Ease transitionType = tween::cubicOut;

    /// A copy with the given values in place of its own.
    TweenInfo clone(Values outputVars = {}, tween::Ease transition = nullptr) const
    {
        outputVars.insert(vars.begin(), vars.end());
        return { std::move(outputVars), transition ? transition : transitionType };
    }
};

} // namespace motion
