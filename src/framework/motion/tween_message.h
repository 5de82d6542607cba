#pragma once

#include "base/border.h"
#include "motion/tween_utils.h"
#include "widgets/control.h"

namespace motion {

struct MessageEnding {
    /// From the arrival of a node to its removal. Nothing: it stays.
    std::optional<double> delayRemove = 0;
    /// Once, when all have arrived and these delays have passed.
    std::function<void()> onComplete = {};
    double delayComplete = 0;
    /// Of each node as it arrives.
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

    /// The edges and the middle of the stage; who comes is invisible at first.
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

    /// In messages: at a second each, also the seconds of a count-down.
    std::size_t duration() const { return messages_.size(); }
    /// Turns about and stands at the middle, or another point, of each message.
    void alignChildrenPivots(std::uint32_t border = base::Border::MIDDLE_CENTER);

    enum class Order {
        asGiven,
        reversed
    };
    /// Each node takes so many seconds.
    void showCustom(const Nodes& nodes, double duration, MessageEnding ending = {});
    /// A reversed order stays for later shows.
    void show(double duration, MessageEnding ending = {}, Order order = Order::asGiven);
    /// Takes away at once what is still there; nothing is called any more.
    void removeMessages();

private:
    static TweenInfo at(double x, double y, double alpha);

    Nodes messages_;
    std::vector<tween::Running> running_; // of all shows: who comes, who waits to leave, and the calls at the end
};

} // namespace motion
