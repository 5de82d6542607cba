#pragma once

#include "display/node.h"
#include "tween/ease.h"
#include "tween/juggler.h"

#include <map>
#include <vector>

namespace motion {

/// Moves a node through sets of values, again and again: a pulse, a flash, a swing. It stands still while its target is
/// not on the stage. Made with a target it moves on the clock of displayed frames, else put it on the juggler that shall
/// move it.
class EffectJuggler : public tween::Animatable {
public:
    using Values = std::map<display::Property, double>;

    static std::vector<Values> PROPERTIES_SWING();
    static std::vector<Values> PROPERTIES_SHAKE();
    static std::vector<Values> PROPERTIES_FLASH();

    /// `duration` is the way from one set to the next.
    EffectJuggler(double duration, std::vector<Values> queueValues, tween::Ease ease = tween::linear);
    EffectJuggler(display::Node& target, double duration, std::vector<Values> queueValues, tween::Ease ease = tween::linear);

    display::Node* target() const { return target_.get(); }
    /// Ends the movement of the old target.
    void setTarget(display::Node* value);

    /// The first set is there at once at each loop; the others are moved to.
    void setFirstValueDefault(bool value) { isFirstValueDefault_ = value; }
    double duration() const { return duration_; }
    void setDuration(double value) { duration_ = value; }
    /// The loops that are still to start. Throws when they have no end.
    double totalDuration() const;
    /// How many loops are still to start; negative: without end.
    int loop() const { return loop_; }
    /// All loops have started.
    bool isCompleted() const { return loop_ == 0; }
    void setLoop(int value) { loop_ = value; }

    /// A new loop starts only while it answers true.
    std::function<bool()> isValidFunc;
    /// Before the first loop, and before the first one after all had ended.
    std::function<void()> onStartFunc;
    std::function<void()> onStartLoopFunc;
    /// Once, when the last loop has ended.
    std::function<void()> onCompleteFunc;
    /// Called with the old target whenever its movement is ended, to put it back.
    std::function<void(display::Node&)> onPurgeFunc;

    void advanceTime(double seconds) override;
    /// Ends the movement where it is.
    void purge();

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
    bool hasStarted_ = false;
    std::size_t set_ = 0;
    double time_ = 0; // since the present set began
    Values start_;
};

} // namespace motion
