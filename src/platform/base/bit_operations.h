#pragma once

#include <bit>
#include <cstdint>
#include <stdexcept>

namespace base {

/// Functions for sets of 32 bits. The lowest bit has the number 1.
class BitOperations {
public:
    /// A value whose lowest `length` bits are set. `length` is at most 31.
    static constexpr std::uint32_t getMask(std::uint32_t length) { return (1u << length % 32) - 1; }

    // These functions work on a field of `count` bits whose lowest bit has the number `startIndex`.

    static constexpr std::uint32_t readBits(std::uint32_t value, std::uint32_t startIndex, std::uint32_t count)
    {
        return static_cast<std::uint32_t>(static_cast<std::int32_t>(value) >> (startIndex - 1) % 32) & getMask(count);
    }
    static constexpr std::uint32_t cleanBits(std::uint32_t value, std::uint32_t startIndex, std::uint32_t count)
    {
        return value & ~(getMask(count) << (startIndex - 1) % 32);
    }
    /// Throws when the new content is too large for the field.
    static constexpr std::uint32_t setBits(std::uint32_t value, std::uint32_t startIndex, std::uint32_t count, std::uint32_t setValue)
    {
        if (setValue > getMask(count))
            throw std::out_of_range("The value is larger than its field.");
        return cleanBits(value, startIndex, count) | setValue << (startIndex - 1) % 32;
    }

    /// The number of the lowest bit that is set. Only the lowest 7 bits are searched; 0 if none of them is set.
    static constexpr std::uint32_t getStartIndex(std::uint32_t value)
    {
        const int place = std::countr_zero(value) + 1;
        return place <= 7 ? static_cast<std::uint32_t>(place) : 0;
    }
    /// The value, rounded up to a multiple of `powerOf2`.
    static constexpr std::uint32_t getSmallestMultipleOf(std::uint32_t value, std::uint32_t powerOf2)
    {
        if (!isSingleBit(powerOf2))
            throw std::invalid_argument("Only multiples of a power of 2 are known.");
        return (value + powerOf2 - 1) & ~(powerOf2 - 1);
    }
    /// The number of the highest bit that is set; 0 if none is.
    static constexpr std::uint32_t getLength(std::uint32_t value) { return static_cast<std::uint32_t>(std::bit_width(value)); }
    static constexpr std::uint32_t getLastNonZeroBit(std::uint32_t value) { return value & (0 - value); }
    static constexpr std::uint32_t removeLastNonZeroBit(std::uint32_t value) { return value & (value - 1); }
    static constexpr std::uint32_t getNumOfBits(std::uint32_t value) { return static_cast<std::uint32_t>(std::popcount(value)); }

    static constexpr bool isSingleBit(std::uint32_t value) { return std::has_single_bit(value); }
    static constexpr bool isPowerOf2(std::uint32_t value) { return isSingleBit(value); }
    /// Whether every bit of `value` is also set in `comparedVal`.
    static constexpr bool isEqualTo(std::uint32_t value, std::uint32_t comparedVal) { return (value & ~comparedVal) == 0; }
    /// Whether the values have a bit in common.
    static constexpr bool isCollideWith(std::uint32_t value, std::uint32_t comparedVal) { return (value & comparedVal) != 0; }
    static constexpr bool isOdd(std::uint32_t value) { return (value & 1) != 0; }
    static constexpr bool isEven(std::uint32_t value) { return !isOdd(value); }
};

} // namespace base
