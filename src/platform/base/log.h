#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace base {

/// Writes one line. Lines begin with their tag, as in "[WARNING] ".
void log(std::string_view line);

/// Where log lines go instead of standard error; an empty sink puts them back. There only warnings are seen, unless
/// TUSKFALL_LOG is set.
void setLogSink(std::function<void(std::string_view line)> sink);

/// Whether standard error shows more than warnings.
bool isLogOpen();

} // namespace base
