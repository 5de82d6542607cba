/*
 * Reads texts out of JSON replies and trims foreign texts for display. The two functions are
 * independent and keep no state.
 */
#include "online/reply_text.h"

#include "base/numbers.h"
#include "base/text.h"

#include <nlohmann/json.hpp>

namespace online {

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
    // The byte cut bounds the decoding work: 10 characters need at most 40 bytes. The cut by
    // characters comes last, so removed control characters don't count.
    std::u32string characters = base::charactersOf(text.substr(0, longest * LONGEST_CHARACTER));
    std::erase_if(characters, [](char32_t c) { return (c < ' ' && c != '\n') || c == 127; });
    return base::utf8Of(std::u32string_view(characters).substr(0, longest));
}

} // namespace online
