#pragma once

#include "base/text.h"

#include <functional>
#include <string>
#include <vector>

namespace base {

struct LetterSearch {
    bool isCaseSensitive = false;
    bool isExactSearch = false;
};

/// The index of the first item whose text begins with this letter or a later one. In a sorted list, a new item with this
/// letter belongs there. An exact search accepts only the letter itself. Returns the size of the list if there is none.
template <class Item, class Text>
std::size_t searchFirstLetter(
    const std::vector<Item>& data, Text textOf, std::string_view firstLetter, const LetterSearch& search = {})
{
    const auto letterOf = [&](std::string_view text) {
        const std::u32string characters = charactersOf(text);
        const char32_t first = characters.empty() ? 0 : characters.front();
        return search.isCaseSensitive ? first : capital(first);
    };
    const char32_t wanted = letterOf(firstLetter);
    std::size_t place = 0;
    for (; place < data.size(); ++place) {
        const char32_t letter = letterOf(std::invoke(textOf, data[place]));
        if (letter == wanted || (!search.isExactSearch && letter > wanted))
            break;
    }
    return place;
}

/// The values, encoded for use in a web address, with the delimiter between them.
inline std::string getValuesAsString(const std::vector<std::string>& values, const std::string& delimiter = ",")
{
    std::string text;
    for (const std::string& value : values)
        text += urlEncode(value) + delimiter;
    return text.substr(0, text.size() - (values.empty() ? 0 : delimiter.size()));
}

} // namespace base
