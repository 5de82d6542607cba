#pragma once

#include "base/geometry.h"
#include "display/node.h"

#include <memory>
#include <vector>

namespace display {

enum class TouchPhase {
    hover, // the mouse without a button
    began,
    moved,
    stationary, // reported once a frame while the touch does not move
    ended
};

/// One finger, or the mouse.
struct Touch {
    int id = 0;
    TouchPhase phase = TouchPhase::hover;
    base::Point position; // on the stage
    base::Point previousPosition;
    base::Point startPosition = {}; // where it began
    std::shared_ptr<Node> target; // the node that has the touch; for a hovering mouse, the one below it
    bool isCancelled = false; // it ended because it was taken away, not because the finger was lifted

    base::Point positionIn(const Node& space) const { return space.stageToLocal(position); }
};

/// Sent to the target of a touch that has changed or is stationary, then to the target's parents up to the stage. The event
/// lists all current touches.
class TouchEvent {
public:
    explicit TouchEvent(const std::vector<Touch>& touches)
        : touches_(touches)
    {
    }

    const std::vector<Touch>& touches() const { return touches_; }

    /// The first touch on the node or on something inside it, or none. If a phase is given, only touches in this phase
    /// count. When the mouse has left a node, the node gets one more event, in which it has no touch.
    const Touch* touchOn(const Node& node) const;
    const Touch* touchOn(const Node& node, TouchPhase phase) const;

    /// Keeps the event from the nodes further up.
    void stop() { stopped_ = true; }
    bool isStopped() const { return stopped_; }

private:
    std::vector<Touch> touches_;
    bool stopped_ = false;
};

} // namespace display
