#pragma once

#include "base/border.h"
#include "motion/tween_utils.h"
#include "widgets/control.h"

namespace motion {

struct MessageEnding {
    /// The seconds from the arrival of a node to its removal. Without a value it stays.
    std::optional<double> delayRemove = 0;
    /// Called once, when all have arrived and these delays have passed.
    std::function<void()> onComplete = {};
    double delayComplete = 0;
    /// Called for each node as it arrives.
    std::function<void(display::Node&)> onArrived = {};
};

/// Flies nodes in, one after another, and takes each away after a while. With nodes of its own it counts down.
class TweenMessage : public widgets::Control {
public:
    explicit TweenMessage(Nodes messages = {})
        : messages_(std::move(messages))
    {
    }
    static std::shared_ptr<TweenMessage> ofTextures(const std::vector<std::shared_ptr<const display::Texture>>& textures);

    /// These lead in from the edges and the middle of the stage. The node is invisible at first.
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

    /// The number of messages. A count-down takes a second for each.
    std::size_t duration() const { return messages_.size(); }
    /// Makes each message turn about its middle, or another point, and stand there.
    void alignChildrenPivots(std::uint32_t border = base::Border::MIDDLE_CENTER);

    enum class Order {
        asGiven,
        reversed
    };
    /// Shows other nodes, so many seconds each.
    void showCustom(const Nodes& nodes, double duration, MessageEnding ending = {});
    /// Shows its own messages. A reversed order stays for later shows.
    void show(double duration, MessageEnding ending = {}, Order order = Order::asGiven);
    /// Takes away at once what is still there; nothing is called any more.
    void removeMessages();

private:
    static TweenInfo at(double x, double y, double alpha);

    Nodes messages_;
    std::vector<tween::Running> running_; // for all shows: nodes that come, nodes that wait to leave, and the calls at the end
};

} // namespace motion
