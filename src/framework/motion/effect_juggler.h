#pragma once

#include "display/node.h"
#include "tween/ease.h"
#include "tween/juggler.h"

#include <map>
#include <vector>

namespace motion {

/// Moves a node through sets of values, again and again: a pulse, a flash, a swing. It stands still while its target is
/// not on the stage. Put it on the juggler that shall move it.
class EffectJuggler : public tween::Animatable {
public:
    using Values = std::map<display::Property, double>;

    /// `duration` is the way from one set to the next.
    EffectJuggler(double duration, std::vector<Values> queueValues, tween::Ease ease = tween::linear);

    display::Node* target() const { return target_.get(); }
    /// Ends the movement of the old target.
    void setTarget(display::Node* value);

    /// The first set is there at once at each loop; the others are moved to.
    void setFirstValueDefault(bool value) { isFirstValueDefault_ = value; }
    /// How many loops are still to start; negative: without end.
    void setLoop(int value) { loop_ = value; }

    /// A new loop starts only while it answers true.
    std::function<bool()> isValidFunc;
    std::function<void()> onStartLoopFunc;
    /// Once, when the last loop has ended.
    std::function<void()> onCompleteFunc;
    /// Called with the old target whenever its movement is ended, to put it back.
    std::function<void(display::Node&)> onPurgeFunc;

    void advanceTime(double seconds) override;

private:
    bool startLoop();
    void startSet(std::size_t set);
    void showProgress(double progress);

    double duration_;
    std::vector<Values> queueValues_;
    tween::Ease ease_;
    base::Link<display::Node> target_;
    bool isFirstValueDefault_ = false;
    int loop_ = -1;
    bool isRunning_ = false;
    std::size_t set_ = 0;
    double time_ = 0; // since the present set began
    Values start_;
};

} // namespace motion
