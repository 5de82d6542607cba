#pragma once

#include "base/counter_utils.h"
#include "display/node.h"
#include "tween/timeline.h"

#include <map>
#include <vector>

namespace motion {

/// Moves a node again and again: a pulse, a flash, a swing. Each derived class defines one loop. An effect stands still
/// while its target is not on the stage. An effect that is made with a target runs by itself, on the clock of displayed
/// frames. Any other effect must be added to a juggler.
class EffectJuggler : public tween::Juggler {
public:
    /// Whether the log reports each loop that starts.
    static inline bool isDebug = false;

    /// One movement of the target: the values to which it moves, the seconds to wait before it, and functions that are
    /// called when it starts and when it ends.
    struct PropertySet {
        PropertySet(std::initializer_list<std::pair<const display::Property, double>> values)
            : values(values)
        {
        }

        std::map<display::Property, double> values;
        double delay = 0;
        std::function<void()> onStart = {};
        std::function<void()> onComplete = {};
    };

    display::Node* target() const { return target_.get(); }
    /// Ends the movement of the old target and takes a new one. Can throw: see `setAutoAddToJuggler`.
    void setTarget(display::Node* value);
    /// While this is true, `setTarget` throws if the target changes. It begins as true if the effect was made with a
    /// target.
    void setAutoAddToJuggler(bool value) { autoAddToJuggler_ = value; }

    /// The seconds that each movement lasts. A change counts from the next loop on.
    double duration() const { return duration_; }
    void setDuration(double value) { duration_ = value; }
    /// How many loops are still to start. If it is negative, the loops never end.
    int loop() const { return loop_; }
    void setLoop(int value) { loop_ = value; }
    /// Whether all loops have started.
    bool isCompleted() const { return loop_ == 0; }

    /// A new loop starts only while this function returns true.
    std::function<bool()> isValidFunc;
    /// Called before the first loop. It is called again if `setLoop` asks for more loops after `onCompleteFunc`.
    std::function<void()> onStartFunc;
    std::function<void()> onStartLoopFunc;
    /// Called in the frame after `isCompleted` becomes true. The last loop may still be running.
    std::function<void()> onCompleteFunc;
    /// Called with the target when `purge` or `setTarget` ends its movement. The function can restore the target's values.
    std::function<void(display::Node&)> onPurgeFunc;

    void advanceTime(double seconds) override;
    /// Ends the present loop where it is. If more loops are to start, the next one begins in the next frame.
    void purge();

protected:
    EffectJuggler(double duration, tween::Ease transitions);
    EffectJuggler(display::Node& target, double duration, tween::Ease transitions);

    /// Makes the movements of one loop. The next loop starts when all of them have ended.
    virtual void createTweens() = 0;
    /// Appends a movement of the target to this loop.
    void tweenPropertyWith(const PropertySet& properties);
    /// Changes the target at once.
    void applyProperties(const PropertySet& properties);

private:
    static inline base::CounterUtils UID_CREATOR { 1, 0 };

    bool startLoop(const Work& work);

    std::uint32_t uid_ = UID_CREATOR.newUID();
    base::Link<display::Node> target_;
    double duration_;
    tween::Ease transitions_;
    bool autoAddToJuggler_ = false;
    int loop_ = -1;
    bool hasStarted_ = false;
    bool isRunning_ = false;
    double time_ = 0; // since the present loop began
    tween::Timeline tweens_ { this };
};

/// Moves its target from one set of values to the next.
class QueuePropertyJuggler : public EffectJuggler {
public:
    static std::vector<PropertySet> PROPERTIES_SWING();
    static std::vector<PropertySet> PROPERTIES_SHAKE();
    static std::vector<PropertySet> PROPERTIES_FLASH();

    /// `duration` is the time from one set to the next, in seconds.
    QueuePropertyJuggler(double duration, std::vector<PropertySet> queueValues, tween::Ease transitions = tween::linear);
    QueuePropertyJuggler(
        display::Node& target, double duration, std::vector<PropertySet> queueValues, tween::Ease transitions = tween::linear);

    /// The sets of values. A change counts from the next loop on.
    std::vector<PropertySet> queueValues;
    /// Whether each loop begins at the first set at once, instead of moving there.
    bool isFirstValueDefault() const { return isFirstValueDefault_; }
    void setFirstValueDefault(bool value) { isFirstValueDefault_ = value; }
    /// The seconds that the loops still to start will take, without delays. Throws if they have no end.
    double totalDuration() const;

protected:
    void createTweens() override;

private:
    bool isFirstValueDefault_ = false;
};

} // namespace motion
