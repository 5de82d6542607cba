#pragma once

#include "values/numeric_property.h"

#include <cstdint>
#include <functional>

namespace values {

/// Counts the seconds of a level while it is started: up to its maximum, or down to zero.
class CounterProperty : public NumericProperty {
public:
    enum class Direction {
        up,
        down
    };
    /// A count-down begins at the given seconds, which are also its limit. A count-up begins at zero and ends at them.
    explicit CounterProperty(Direction direction, double seconds = LARGEST);

    bool isStarted() const { return isStarted_; }
    /// Goes on from where it stands; `reset` before it begins anew.
    void start() { isStarted_ = true; }
    void pause() { isStarted_ = false; }

    /// At the end, before those who watch the value see it. The counter stands still then; the function may start it again.
    std::function<void()> onCompleted;

protected:
    void updateValues() override;

private:
    bool isAtEnd() const;

    Direction direction_;
    bool isStarted_ = false;
};

/// The finished hundredths of a second. Labels, best times and leaderboards all cut a time like this.
std::int64_t wholeHundredths(double seconds);

/// Whole seconds and hundredths, as in "09:05" and "125:34".
std::string timeText(double seconds);

} // namespace values
