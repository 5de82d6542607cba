#pragma once

#include "tween/ease.h"

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <vector>

namespace tween {

/// A number that tweens can move: the x of a node, the value of a velocity.
struct Number {
    std::function<double()> get = {};
    std::function<void(double)> set = {};

    /// Whose number it is. A tween that starts takes the same number over from one that still runs.
    const void* target = nullptr;
    int property = 0;

    /// Set for shared targets: the tween lets go of a target that is gone.
    std::optional<std::weak_ptr<const void>> life = {};
};

/// A plain variable; its owner must outlive the tween.
inline Number number(double& variable)
{
    return { [&variable] { return variable; }, [&variable](double value) { variable = value; }, &variable };
}

/// A number that can only be set: the tween moves it from 0 to its end, or between the given numbers.
inline Number setter(std::function<void(double)> set)
{
    return { [] { return 0.0; }, std::move(set) };
}

struct Change {
    Number number;
    double to = 0;
    /// The value at which the number starts; it has that at once. Without one it starts at what it is when the tween begins.
    std::optional<double> from = {};
};

/// The description of a movement; a timeline plays it.
struct Tween {
    double duration = 0; // seconds
    std::vector<Change> changes = {};
    Ease ease = quadOut;
    double delay = 0;
    int count = 1; // how often it is played
    enum class Repeat {
        restart,
        alternate
    };
    Repeat repeat = Repeat::restart;
    enum class Moment {
        start, // before it reads where its numbers are
        repeat, // it begins anew
        update // in every step, also the first and the last one
    };
    std::function<void(Moment)> onProgress = {};
    std::function<void()> onComplete = {};
};

} // namespace tween
