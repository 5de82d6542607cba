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
    enum class Pages {
        kept,
        lent // each texture is read when it is requested, and freed when nobody holds it any more
    };

    /// Reads a list of textures. With `Pages::kept`, the current painter also reads and keeps the pages that the list names.
    static base::Result<TextureAtlas> load(const std::filesystem::path& list, Pages pages = Pages::kept);

    /// Makes an atlas of the parts of one picture. `list` is the text of a list that names them.
    static base::Result<TextureAtlas> from(const Texture& picture, std::string_view list);

    bool contains(std::string_view name) const { return entries_.contains(name); }
    /// The texture of that name, or none.
    std::shared_ptr<const Texture> getTexture(std::string_view name) const;

    void add(std::string name, std::shared_ptr<const Texture> texture);

private:
    struct File {
        std::filesystem::path path;
        std::weak_ptr<const Page> page = {}; // none when its textures are lent
    };
    struct Entry {
        std::size_t file = 0;
        base::Rectangle region = {};
        double pixelsPerUnit = 1;
        base::Rectangle frame = {};
        mutable std::weak_ptr<const Texture> texture = {};
    };

    /// The page on which the entry's texture lies, and its area on that page.
    std::pair<std::shared_ptr<const Page>, base::Rectangle> placeOf(const Entry& entry) const;

    std::vector<File> files_;
    std::map<std::string, Entry, std::less<>> entries_;
    std::vector<std::shared_ptr<const Texture>> kept_;
};

} // namespace display
