#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>
#include <string_view>

namespace online {

/// A member of a server's reply. Numbers are written out; what is missing or no text is empty.
std::string textOf(const nlohmann::json& reply, const char* member);

/// What strangers have written, fit for a box: so many characters at most, and none that cannot be seen.
std::string shownText(std::string_view text, std::size_t longest);

} // namespace online
