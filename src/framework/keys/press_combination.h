#pragma once

#include <cstdint>
#include <span>
#include <vector>

namespace keys {

/// A moment at which something happened to the keys, which stand here as sets of their bits.
class BaseKey {
public:
    /// A moment at which nothing is held.
    BaseKey() = default;
    /// These keys go down, those go up; the others stay as they were.
    BaseKey(double now, std::uint32_t keyDown, std::uint32_t keyUp, const BaseKey& lastKey);

    /// The keys that are held from then on.
    std::uint32_t press() const { return press_; }
    std::uint32_t release() const { return release_; }
    double actualTime() const { return actualTime_; }
    /// The seconds since the moment before.
    double deltaTime() const { return deltaTime_; }

private:
    std::uint32_t press_ = 0;
    std::uint32_t release_ = 0;
    double actualTime_ = 0;
    double deltaTime_ = 0;
};

/// Keys that were pressed one after the other act as a key of their own.
class PressCombination {
public:
    /// The keys by their bits; `pressDuration` is the longest time between two of them.
    PressCombination(
        std::uint32_t keycode, std::uint32_t keyBit, std::vector<std::uint32_t> pressCombination, double pressDuration = 0.25);

    std::uint32_t keycode() const { return keycode_; }
    std::uint32_t keyBit() const { return keyBit_; }

    /// Whether the latest presses are these. Each press counts once.
    bool matchCombo(std::span<const BaseKey> keySequence) const;

private:
    std::uint32_t keycode_;
    std::uint32_t keyBit_;
    std::vector<std::uint32_t> pressCombination_;
    double pressDuration_;
};

} // namespace keys
