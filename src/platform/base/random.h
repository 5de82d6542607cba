#pragma once

#include <cstdint>
#include <iterator>
#include <stdexcept>
#include <utility>
#include <vector>

namespace base {

/// The random generator for most events of the game. The same seed gives the same sequence on every machine.
class XORShiftStar32 {
public:
    /// With the seed 0, the clock gives the seed.
    explicit XORShiftStar32(std::uint32_t seed = 0);

    std::uint32_t randomUint();

    /// A number in [0, 1).
    double randomFloat();

    /// A number in [0, maximum), where the maximum is cut to a whole number first: `random(0.1)` is always 0.
    double random(double maximum = 1);

private:
    std::uint32_t seek_;
};

/// A number in [0, 1) from a second generator. Its seed is random unless `seedUniformRandom` was called.
double uniformRandom();
void seedUniformRandom(std::uint32_t seed);

/// Puts the items in random order.
template <class T>
void shuffle(std::vector<T>& items)
{
    for (std::size_t i = items.size(); i > 0; --i)
        std::swap(items[i - 1], items[static_cast<std::size_t>(uniformRandom() * static_cast<double>(i))]);
}

/// A copy of the items in random order.
template <class T>
std::vector<T> shuffled(const std::vector<T>& items)
{
    std::vector<T> result;
    result.reserve(items.size());
    for (const T& item : items) {
        const auto place = static_cast<std::size_t>(uniformRandom() * static_cast<double>(result.size() + 1));
        if (place == result.size())
            result.push_back(item);
        else
            result.push_back(std::exchange(result[place], item));
    }
    return result;
}

/// Turns a chance in [0, 1) into an index below `size`. Throws if the size is 0.
inline std::size_t placeByChance(double chance, std::size_t size)
{
    if (size == 0)
        throw std::out_of_range("There is nothing to choose from.");
    return static_cast<std::size_t>(chance * static_cast<double>(size));
}

/// One of the items, each with the same chance.
template <class List>
decltype(auto) getRandom(List& items)
{
    return items[placeByChance(uniformRandom(), std::size(items))];
}

/// One of the items, chosen by this generator.
template <class List>
decltype(auto) getRandom(List& items, XORShiftStar32& random)
{
    return items[placeByChance(random.random(), std::size(items))];
}

} // namespace base
