#pragma once

#include "base/current.h"
#include "base/log.h"
#include "display/texture_atlas.h"

#include <concepts>
#include <initializer_list>
#include <memory>
#include <string>
#include <vector>

namespace catalog {

/// Finds the textures of a fixed list of pictures. `app::GameWorld` makes the catalogue at start-up. The static functions
/// use the latest catalogue; without one all textures are null.
template <class Name>
class PictureCatalogue {
public:
    using Texture = std::shared_ptr<const display::Texture>;

    explicit PictureCatalogue(const std::same_as<display::TextureAtlas> auto&... atlases)
        : atlases_ { &atlases... }
        , textures_(Name::count)
        , isMissed_(Name::count)
    {
    }

    /// The texture, or none if the atlases lack it.
    static Texture texture(Name name)
    {
        PictureCatalogue* current = base::Current<PictureCatalogue>::find();
        return current && name ? current->get(name) : nullptr;
    }
    static std::vector<Texture> textures(std::initializer_list<Name> names)
    {
        std::vector<Texture> result;
        for (const Name name : names)
            result.push_back(texture(name));
        return result;
    }

    /// All textures whose names begin with this text.
    static std::vector<Texture> texturesOf(std::string_view beginning)
    {
        std::vector<Texture> result;
        for (std::size_t i = 0; i < Name::count; ++i) {
            if (Name::at(i).text().starts_with(beginning))
                result.push_back(texture(Name::at(i)));
        }
        return result;
    }

private:
    Texture get(Name name)
    {
        Texture texture = textures_[name.index()].lock();
        for (const display::TextureAtlas* atlas : atlases_) {
            if (!texture)
                textures_[name.index()] = texture = atlas->getTexture(name.text());
        }
        if (!texture && !isMissed_[name.index()]) {
            isMissed_[name.index()] = true;
            base::log("[WARNING] Missing picture: " + std::string(name.text()));
        }
        return texture;
    }

    std::vector<const display::TextureAtlas*> atlases_;
    std::vector<std::weak_ptr<const display::Texture>> textures_; ///< weak, so that unused textures can be freed
    std::vector<bool> isMissed_; ///< whether the log already says that the picture is missing
    base::Current<PictureCatalogue> current_ { *this };
};

} // namespace catalog
