#pragma once

#include "cycle/timer.h"
#include "values/numeric_property.h"

namespace values {

/// Counts the seconds of a level while it is started: up to its maximum, or down to zero. There it stands still.
class CounterProperty : public NumericProperty {
public:
    struct Setting {
        // The time at which it starts, which is also its limit. A counter that counts up gets limits of its own.
        std::uint32_t hours = 0;
        std::uint32_t minutes = 0;
        std::uint32_t seconds = 0;
        double stepSize = 1; ///< counted seconds between two calls; below 0 it counts down
        double ratio = 1; ///< counted seconds in a second of the level
        bool autoStart = true;
    };
    /// The timer must outlive it.
    CounterProperty(const cycle::Timer& timer, const Setting& setting);

    double ratio() const { return ratio_; }
    void setRatio(double value) { ratio_ = value; }
    bool isCountDown() const { return isCountDown_; }
    void setCountDown(bool value) { isCountDown_ = value; }

    bool isStarted() const { return isStarted_; }
    /// Lets the counter go on from where it stands.
    void start() { isStarted_ = true; }
    /// Begins anew from its default value.
    void restart();
    void pause() { isStarted_ = false; }

    void setCounter(std::uint32_t hours, std::uint32_t minutes, std::uint32_t seconds);
    void setDefaultCounter(std::uint32_t hours, std::uint32_t minutes, std::uint32_t seconds);

    /// Called each time that as many seconds as the step size were counted.
    std::function<void()> onStepCompletedFunc;
    /// Called at the end, before the binders show it. The function may start the counter again.
    std::function<void()> onCountDownCompletedFunc;

    void reset(Reset type = {}) override;

protected:
    void updateValues() override;

private:
    void countStep(double seconds);
    bool isAtEnd() const;

    const cycle::Timer& timer_;
    double ratio_;
    double stepSize_;
    double cumulatedStepSize_ = 0;
    bool isCountDown_;
    bool isStarted_;
};

} // namespace values
