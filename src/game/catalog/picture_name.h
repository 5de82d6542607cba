#pragma once

#include <cstdint>
#include <iterator>
#include <stdexcept>
#include <string>
#include <string_view>

namespace catalog {

/// The name of one picture of a fixed list. It is written as in the atlas, "character.psd/leg/run1"; a name that the list
/// lacks does not compile. It is stored as a number, which is cheap to pass, to store and to compare.
template <const auto& names>
class PictureName {
public:
    static constexpr std::size_t count = std::size(names);

    /// No picture.
    constexpr PictureName() = default;
    consteval PictureName(const char* name)
        : PictureName(find(name))
    {
    }

    /// Finds a name that is put together from parts: find("character.psd/leg/", "run1").
    static constexpr PictureName find(const auto&... parts)
    {
        const std::size_t length = (std::string_view(parts).size() + ...);
        for (std::size_t i = 0; i < count; ++i) {
            std::string_view rest = names[i];
            if (rest.size() != length)
                continue;
            const auto goesOn = [&rest](std::string_view part) {
                const bool isNext = rest.starts_with(part);
                rest.remove_prefix(isNext ? part.size() : 0);
                return isNext;
            };
            if ((goesOn(parts) && ...))
                return at(i);
        }
        throw std::out_of_range("No picture is named " + (std::string(parts) + ...));
    }
    static constexpr PictureName at(std::size_t index)
    {
        PictureName result;
        result.index_ = static_cast<std::int16_t>(index);
        return result;
    }

    explicit constexpr operator bool() const { return index_ >= 0; }
    constexpr std::size_t index() const { return static_cast<std::size_t>(index_); }
    constexpr std::string_view text() const { return *this ? names[index_] : std::string_view(); }

    friend constexpr bool operator==(PictureName, PictureName) = default;

private:
    std::int16_t index_ = -1;
};

} // namespace catalog
