#pragma once

#include "atlas.h"

#include <filesystem>
#include <optional>
#include <vector>

namespace assets {

/// The sprites that `keepSprites` has written to the file. None if there is no such file or it is damaged.
std::optional<std::vector<Sprite>> readKeptSprites(const std::filesystem::path& file);

/// Drawing is slow: what has been drawn once is kept. Where nothing can be written it is drawn again next time.
void keepSprites(const std::filesystem::path& file, const std::vector<Sprite>& sprites);

} // namespace assets
