#pragma once

#include "tween/ease.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <vector>

namespace tween {

/// A number that tweens can change: the x of a node, the value of a velocity.
struct Number {
    std::function<double()> get = {};
    std::function<void(double)> set = {};

    /// The owner of the number. When a tween starts, older tweens no longer change the same property of the same target.
    const void* target = nullptr;
    int property = 0;

    /// If set, the tween no longer touches the number after the target has been destroyed.
    std::optional<std::weak_ptr<const void>> life = {};
};

/// A plain variable; its owner must outlive the tween.
inline Number number(double& variable)
{
    return { [&variable] { return variable; }, [&variable](double value) { variable = value; }, &variable };
}

/// A number that can only be set. A tween starts it at 0, unless `Change::from` gives another value.
inline Number setter(std::function<void(double)> set)
{
    return { [] { return 0.0; }, std::move(set) };
}

struct Change {
    Number number;
    double to = 0;
    /// The start value, which is set as soon as the tween is added. Without it, the number starts at its value when the tween
    /// begins.
    std::optional<double> from = {};
};

/// The description of a movement; a timeline plays it.
struct Tween {
    double duration = 0; // seconds
    std::vector<Change> changes = {};
    Ease ease = quadOut;
    double delay = 0;
    int count = 1; // how many times it is played
    enum class Repeat {
        restart,
        alternate
    };
    Repeat repeat = Repeat::restart;
    enum class Moment {
        start, // before the start values are read
        repeat, // when the tween begins again
        update // in every step, including the first and the last one
    };
    std::function<void(Moment)> onProgress = {};
    std::function<void()> onComplete = {};
};

} // namespace tween
