#pragma once

#include "display/node.h"
#include "motion/tween_info.h"
#include "tween/timeline.h"

namespace motion {

/// Writes the values at once. Throws at a property that the node lacks. A control is laid out after it.
void applyProperties(display::Node& node, const Values& vars);

/// The movement of a node to the values, for a timeline. Distances count from now.
tween::Tween tweenProperties(display::Node& node, double duration, const Values& vars, tween::Ease transitionType = tween::cubicOut);
tween::Tween tweenMoveTo(display::Node& node, double duration, double x, double y, tween::Ease transitionType = tween::cubicOut);
tween::Tween tweenOffset(display::Node& node, double duration, double offsetX, double offsetY, tween::Ease transitionType = tween::cubicOut);

/// Puts the node at its start at once; answers the movement to its end, if there is one. A distance of the end counts
/// from the start.
std::optional<tween::Tween> fromTo(
    display::Node& node, double duration, const std::optional<TweenInfo>& from, const std::optional<TweenInfo>& to);

using Nodes = std::vector<std::shared_ptr<display::Node>>;

struct Batch {
    enum class Type {
        normal, // all together
        sequence // one after another
    };
    enum class Touch {
        onArrival, // not before
        always
    };

    Type type = Type::normal;
    double duration = 0; // of each node
    double delay = 0;
    Touch touch = Touch::onArrival;
    tween::Juggler* juggler = nullptr; // none: the one of displayed frames
    /// Called with each node at the start, in each frame and at the end of its own movement.
    std::function<void(display::Node&)> onStart = {};
    std::function<void(display::Node&)> onUpdate = {};
    std::function<void(display::Node&)> onComplete = {};
};

/// Puts the nodes at their start at once and moves them to their end.
/// Keep what it answers: the movement ends with it.
tween::Running batchFromTo(const Nodes& nodes, const Batch& batch, const std::optional<TweenInfo>& from, const std::optional<TweenInfo>& to);

/// The seconds that a batch of so many nodes takes without its delay.
double getAllTotalTime(const Batch& batch, std::size_t numNodes);

} // namespace motion
