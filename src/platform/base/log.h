#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace base {

/// Writes one line. A warning begins with "[WARNING] ".
void log(std::string_view line);

/// Sends log lines to this function instead of standard error. An empty function restores standard error, which shows only
/// warnings unless TUSKFALL_LOG is set.
void setLogSink(std::function<void(std::string_view line)> sink);

/// Whether standard error shows more than warnings.
bool isLogOpen();

} // namespace base
