#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string_view>

namespace base {

/// The value that a text tells. Discarded where the text is no JSON, or nests deeper than anybody writes it.
nlohmann::json parseJson(std::string_view text);

} // namespace base
