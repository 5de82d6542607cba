#include "base/random.h"

#include "base/numbers.h"
#include "base/time.h"

#include <optional>
#include <random>

namespace base {

namespace {

    // 1 / (2^32 - 1). `randomUint` never returns 2^32 - 1, so the results stay below 1.
    constexpr double FLOAT_RATIO = 2.3283064370807974e-10;

    std::optional<std::mt19937_64>& uniformSource()
    {
        static std::optional<std::mt19937_64> source;
        return source;
    }

} // namespace

XORShiftStar32::XORShiftStar32(std::uint32_t seed)
    : seek_(seed)
{
    if (seek_ == 0)
        seek_ = toUint32(secondsSinceStart() * 1000);
    if (seek_ == 0)
        seek_ = 1; // the state 0 would stay 0 for ever
}

std::uint32_t XORShiftStar32::randomUint()
{
    seek_ ^= seek_ << 13;
    seek_ ^= static_cast<std::uint32_t>(static_cast<std::int32_t>(seek_) >> 17); // the signed shift copies the sign bit
    seek_ ^= seek_ << 5;
    // The product is rounded to the 53 significant bits of a double. Only then is it cut to its lowest 32 bits.
    return toUint32(static_cast<double>(seek_) * 1597334677.0);
}

double XORShiftStar32::randomFloat()
{
    return randomUint() * FLOAT_RATIO;
}

double XORShiftStar32::random(double maximum)
{
    return randomUint() * FLOAT_RATIO * toUint32(maximum);
}

double uniformRandom()
{
    if (!uniformSource())
        uniformSource().emplace(std::random_device {}());
    return static_cast<double>((*uniformSource())() >> 11) * 0x1.0p-53;
}

void seedUniformRandom(std::uint32_t seed)
{
    uniformSource().emplace(seed);
}

} // namespace base
