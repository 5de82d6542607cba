#pragma once

#include "base/border.h"
#include "motion/tween_utils.h"
#include "widgets/control.h"

namespace motion {

struct MessageEnding {
    /// The seconds from the arrival of a node to its removal. Without a value the node stays.
    std::optional<double> delayRemove = 0;
    /// Called once, `delayRemove` + `delayComplete` seconds after the last node has arrived.
    std::function<void()> onComplete = {};
    double delayComplete = 0;
    /// Called for each node as it arrives.
    std::function<void(display::Node&)> onArrived = {};
};

/// Moves nodes in one after another and removes each of them after a while. The messages can serve as a countdown.
class TweenMessage : public widgets::Control {
public:
    explicit TweenMessage(Nodes messages = {})
        : messages_(std::move(messages))
    {
    }
    static std::shared_ptr<TweenMessage> ofTextures(const std::vector<std::shared_ptr<const display::Texture>>& textures);

    /// Start and end points at the edges and the centre of the stage. A node is invisible at a start point and opaque at an
    /// end point.
    static TweenInfo fromLeftScreenInfo() { return at(0, 0.5, 0); }
    static TweenInfo fromRightScreenInfo() { return at(1, 0.5, 0); }
    static TweenInfo fromTopScreenInfo() { return at(0.5, 0, 0); }
    static TweenInfo fromBottomScreenInfo() { return at(0.5, 1, 0); }
    static TweenInfo fromCenterScreenInfo() { return at(0.5, 0.5, 0); }
    static TweenInfo toLeftScreenInfo() { return at(0, 0.5, 1); }
    static TweenInfo toRightScreenInfo() { return at(1, 0.5, 1); }
    static TweenInfo toTopScreenInfo() { return at(0.5, 0, 1); }
    static TweenInfo toBottomScreenInfo() { return at(0.5, 1, 1); }
    static TweenInfo toCenterScreenInfo() { return at(0.5, 0.5, 1); }

    TweenInfo fromTweenInfo = fromTopScreenInfo();
    TweenInfo toTweenInfo = toCenterScreenInfo();

    /// The number of messages, and so the seconds of a countdown that shows each message for one second.
    std::size_t duration() const { return messages_.size(); }
    /// Puts the pivot of each message at the point of its bounds that `border` names.
    void alignChildrenPivots(std::uint32_t border = base::Border::MIDDLE_CENTER);

    enum class Order {
        asGiven,
        reversed
    };
    /// Shows the given nodes. Each of them takes `duration` seconds to arrive.
    void showCustom(const Nodes& nodes, double duration, MessageEnding ending = {});
    /// Shows the messages of this object. `Order::reversed` also reverses them for later calls.
    void show(double duration, MessageEnding ending = {}, Order order = Order::asGiven);
    /// Removes all nodes immediately. Functions that are still to be called are dropped.
    void removeMessages();

private:
    static TweenInfo at(double x, double y, double alpha);

    Nodes messages_;
    std::vector<tween::Running> running_; // the movements, and the pending removals and calls of `onComplete`
};

} // namespace motion
