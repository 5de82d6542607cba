#include "online/reply_text.h"

#include "base/numbers.h"
#include "base/text.h"

#include <nlohmann/json.hpp>

namespace online {

namespace {

    constexpr int DEEPEST = 50; // who walks through a reply calls himself for each level

    /// Before it is parsed: the parser's own way to tell its levels takes ever longer with long lists.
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

nlohmann::json parseReply(std::string_view body)
{
    return isTooDeep(body) ? nlohmann::json(nlohmann::json::value_t::discarded) : nlohmann::json::parse(body, nullptr, false);
}

std::string textOf(const nlohmann::json& reply, const char* member)
{
    const auto value = reply.is_object() ? reply.find(member) : reply.end();
    if (value == reply.end())
        return {};
    if (value->is_number())
        return base::numberText(value->get<double>());
    return value->is_string() ? value->get<std::string>() : std::string();
}

std::string shownText(std::string_view text, std::size_t longest)
{
    constexpr std::size_t LONGEST_CHARACTER = 4; // bytes
    std::u32string characters = base::charactersOf(text.substr(0, longest * LONGEST_CHARACTER));
    std::erase_if(characters, [](char32_t c) { return (c < ' ' && c != '\n') || c == 127; });
    return base::utf8Of(std::u32string_view(characters).substr(0, longest));
}

} // namespace online
