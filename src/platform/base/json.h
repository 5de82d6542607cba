#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string_view>

namespace base {

/// Parses a text. The value is "discarded" if the text is not valid JSON or nests too deep.
nlohmann::json parseJson(std::string_view text);

} // namespace base
