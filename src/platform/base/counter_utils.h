#pragma once

#include <cstdint>

namespace base {

/// Hands out running numbers, or spreads what it numbers over phases 0, 1, … that take turns.
class CounterUtils {
public:
    explicit CounterUtils(std::uint32_t numPhase = 1, std::uint32_t startFrom = 1)
        : lastUID_(startFrom)
        , numPhase_(numPhase)
    {
    }

    std::uint32_t newUID() { return lastUID_++; }
    std::uint32_t newPhaseID()
    {
        const std::uint32_t id = newUID();
        return numPhase_ == 0 ? 0 : id % numPhase_;
    }
    std::uint32_t numPhase() const { return numPhase_; }

private:
    std::uint32_t lastUID_;
    std::uint32_t numPhase_;
};

} // namespace base
