#pragma once

#include "base/result.h"

#include <filesystem>
#include <string>
#include <string_view>

namespace base {

Result<std::string> readFile(const std::filesystem::path& path);

/// Writes beside the old file, syncs and renames: afterwards the file holds either the old or the new bytes, whole.
Result<Done> writeFile(const std::filesystem::path& path, std::string_view bytes);

/// The folder of the running program; its assets stand beside it.
std::filesystem::path programFolder();

} // namespace base
