#pragma once

#include "base/result.h"

#include <filesystem>
#include <string>
#include <string_view>

namespace base {

Result<std::string> readFile(const std::filesystem::path& path);

/// Writes a new file beside the old one, then renames it. Even after a crash the file holds either all the old bytes or all the
/// new ones.
Result<Done> writeFile(const std::filesystem::path& path, std::string_view bytes);

/// The folder that holds the running program and its assets.
std::filesystem::path programFolder();

} // namespace base
