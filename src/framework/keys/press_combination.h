#pragma once

#include <cstdint>
#include <span>
#include <vector>

namespace keys {

/// The state of the keys after an event. Sets of keys are stored as bits.
class BaseKey {
public:
    /// A state in which no key is held.
    BaseKey() = default;
    /// The keys `keyDown` go down and the keys `keyUp` go up. The others stay as they were after `lastKey`.
    BaseKey(double now, std::uint32_t keyDown, std::uint32_t keyUp, const BaseKey& lastKey);

    /// The keys that are held after the event.
    std::uint32_t press() const { return press_; }
    std::uint32_t release() const { return release_; }
    double actualTime() const { return actualTime_; }
    /// The seconds since the event before.
    double deltaTime() const { return deltaTime_; }

private:
    std::uint32_t press_ = 0;
    std::uint32_t release_ = 0;
    double actualTime_ = 0;
    double deltaTime_ = 0;
};

/// A sequence of key presses that acts as a key of its own.
class PressCombination {
public:
    /// `pressCombination` holds the bits of the keys in order. `pressDuration` is the longest time between two presses,
    /// in seconds.
    PressCombination(
        std::uint32_t keycode, std::uint32_t keyBit, std::vector<std::uint32_t> pressCombination, double pressDuration = 0.25);

    std::uint32_t keycode() const { return keycode_; }
    std::uint32_t keyBit() const { return keyBit_; }

    /// Whether the latest presses match the combination. Presses that have completed it once are not counted again.
    bool matchCombo(std::span<const BaseKey> keySequence) const;

private:
    std::uint32_t keycode_;
    std::uint32_t keyBit_;
    std::vector<std::uint32_t> pressCombination_;
    double pressDuration_;
};

} // namespace keys
