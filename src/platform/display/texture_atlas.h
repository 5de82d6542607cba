#pragma once

#include "base/result.h"
#include "display/texture.h"

#include <filesystem>
#include <map>
#include <string_view>
#include <vector>

namespace display {

/// Named textures on a few common pages.
class TextureAtlas {
public:
    /// Reads the list and the pages beside it, which go to the current painter.
    static base::Result<TextureAtlas> load(const std::filesystem::path& list);

    /// None when there is none of that name.
    std::shared_ptr<const Texture> getTexture(std::string_view name) const;
    /// All whose names begin so, sorted by name: "run1", "run2", "run10".
    std::vector<std::shared_ptr<const Texture>> getTextures(std::string_view prefix) const;

    void add(std::string name, std::shared_ptr<const Texture> texture);
    const std::map<std::string, std::shared_ptr<const Texture>, std::less<>>& textures() const { return textures_; }

private:
    std::map<std::string, std::shared_ptr<const Texture>, std::less<>> textures_;
};

} // namespace display
