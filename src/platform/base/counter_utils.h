#pragma once

#include <cstdint>

namespace base {

/// Hands out consecutive numbers (`newUID`), or phases that repeat, as in 0, 1, 2, 0, 1, 2 (`newPhaseID`). Both use the
/// same counter.
class CounterUtils {
public:
    constexpr explicit CounterUtils(std::uint32_t numPhase = 1, std::uint32_t startFrom = 1)
        : lastUID_(startFrom)
        , numPhase_(numPhase)
    {
    }

    std::uint32_t newUID() { return lastUID_++; }
    std::uint32_t numPhase() const { return numPhase_; }
    /// The number of the next phase, from 0 to below `numPhase`.
    std::uint32_t newPhaseID()
    {
        const std::uint32_t number = newUID();
        return numPhase_ == 0 ? 0 : number % numPhase_;
    }

private:
    std::uint32_t lastUID_;
    std::uint32_t numPhase_;
};

} // namespace base
