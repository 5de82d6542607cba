#include "base/json.h"

#include <nlohmann/json.hpp>

namespace base {

namespace {

    constexpr int DEEPEST = 50; // limits the recursion of functions that walk through a value

    /// Whether a text nests too deep. This is checked before the text is parsed, since the parser's own count of levels is slow
    /// with long lists.
    bool isTooDeep(std::string_view json)
    {
        int level = 0;
        bool isText = false;
        for (std::size_t i = 0; i < json.size() && level <= DEEPEST; ++i) {
            const char character = json[i];
            if (character == '"')
                isText = !isText;
            else if (isText)
                i += character == '\\' ? 1 : 0;
            else if (character == '[' || character == '{')
                ++level;
            else if (character == ']' || character == '}')
                --level;
        }
        return level > DEEPEST;
    }

} // namespace

nlohmann::json parseJson(std::string_view text)
{
    return isTooDeep(text) ? nlohmann::json(nlohmann::json::value_t::discarded) : nlohmann::json::parse(text, nullptr, false);
}

} // namespace base
