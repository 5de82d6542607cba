#pragma once

#include <bit>
#include <cstdint>
#include <stdexcept>

/// Bit sets of 32 bits. Positions count from 1 for the lowest bit.
namespace base {

/// The low `length` bits; 32 gives 0.
constexpr std::uint32_t getMask(unsigned length) { return (1u << (length & 31)) - 1; }

constexpr std::uint32_t readBits(std::uint32_t value, unsigned startIndex, unsigned count)
{
    return static_cast<std::uint32_t>(static_cast<std::int32_t>(value) >> ((startIndex - 1) & 31)) & getMask(count);
}

constexpr std::uint32_t cleanBits(std::uint32_t value, unsigned startIndex, unsigned count)
{
    return value & ~(getMask(count) << ((startIndex - 1) & 31));
}

/// The position of the highest set bit; 0 for 0.
constexpr unsigned getLength(std::uint32_t value) { return static_cast<unsigned>(std::bit_width(value)); }

/// The value of the lowest set bit; 0 for 0.
constexpr std::uint32_t getLastNonZeroBit(std::uint32_t value) { return value & (0u - value); }
constexpr std::uint32_t removeLastNonZeroBit(std::uint32_t value) { return value & (value - 1); }

constexpr unsigned getNumOfBits(std::uint32_t value) { return static_cast<unsigned>(std::popcount(value)); }
constexpr bool isSingleBit(std::uint32_t value) { return std::has_single_bit(value); }

/// Every bit of `value` is also in `comparedVal`.
constexpr bool isEqualTo(std::uint32_t value, std::uint32_t comparedVal) { return (value & comparedVal) == value; }

/// The two share a bit.
constexpr bool isCollideWith(std::uint32_t value, std::uint32_t comparedVal) { return (value & comparedVal) != 0; }

constexpr std::uint32_t getSmallestMultipleOf(std::uint32_t value, std::uint32_t powerOf2)
{
    if (!isSingleBit(powerOf2))
        throw std::invalid_argument("not a power of 2");
    return (value + powerOf2 - 1) & ~(powerOf2 - 1);
}

} // namespace base
