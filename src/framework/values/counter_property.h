#pragma once

#include "cycle/timer.h"
#include "values/numeric_property.h"

namespace values {

/// A counter of the seconds of a level. It counts up to its maximum or down to zero, and stops there.
class CounterProperty : public NumericProperty {
public:
    struct Setting {
        // The time at which the counter starts. It also becomes the maximum. A counter that counts up stops there, so give
        // it a higher maximum with `setMaximum`.
        std::uint32_t hours = 0;
        std::uint32_t minutes = 0;
        std::uint32_t seconds = 0;
        double stepSize = 1; ///< counted seconds between two calls of `onStepCompletedFunc`; if negative, the counter counts down
        double ratio = 1; ///< counted seconds per second of the level
        bool autoStart = true;
    };
    /// The timer must outlive the counter.
    CounterProperty(const cycle::Timer& timer, const Setting& setting);

    double ratio() const { return ratio_; }
    void setRatio(double value) { ratio_ = value; }
    bool isCountDown() const { return isCountDown_; }
    void setCountDown(bool value) { isCountDown_ = value; }

    bool isStarted() const { return isStarted_; }
    /// Starts the counter at its current value.
    void start() { isStarted_ = true; }
    /// Starts the counter at its default value.
    void restart();
    void pause() { isStarted_ = false; }

    void setCounter(std::uint32_t hours, std::uint32_t minutes, std::uint32_t seconds);
    void setDefaultCounter(std::uint32_t hours, std::uint32_t minutes, std::uint32_t seconds);

    /// Called each time the counter has counted as many seconds as the step size.
    std::function<void()> onStepCompletedFunc;
    /// Called when the counter has reached its end, before the new value is displayed. The function may start the counter
    /// again.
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
