#pragma once

#include "base/result.h"
#include "display/texture.h"

#include <filesystem>
#include <map>
#include <string_view>

namespace display {

/// Named textures on a few common pages.
class TextureAtlas {
public:
    /// Reads the list and the pages beside it, which go to the current painter.
    static base::Result<TextureAtlas> load(const std::filesystem::path& list);

    /// None when there is none of that name.
    std::shared_ptr<const Texture> getTexture(std::string_view name) const;

    void add(std::string name, std::shared_ptr<const Texture> texture);

private:
    std::map<std::string, std::shared_ptr<const Texture>, std::less<>> textures_;
};

} // namespace display
