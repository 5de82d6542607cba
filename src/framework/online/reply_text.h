#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>
#include <string_view>

namespace online {

/// A member of a server's reply as text. Numbers are converted; any other type and a missing member give an empty text.
std::string textOf(const nlohmann::json& reply, const char* member);

/// Makes a text from strangers safe to show: at most `longest` characters, and no ASCII control characters except
/// line breaks.
std::string shownText(std::string_view text, std::size_t longest);

} // namespace online
