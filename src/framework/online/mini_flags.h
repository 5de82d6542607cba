#pragma once

#include "display/texture.h"

#include <string>
#include <string_view>
#include <vector>

namespace online {

/// The regions in which players live: a key of two letters, a name in the player's language, and a small flag.
class MiniFlags {
public:
    /// In the order of their English names.
    static std::vector<std::string> regionNames();

    static bool hasFlag(std::string_view key);
    /// An empty flag for regions without one.
    static std::shared_ptr<const display::Texture> getTextureFrom(std::string_view key);
    /// Empty for keys that nobody has.
    static std::string getRegionFrom(std::string_view key);
    /// The name must be written exactly so; empty otherwise.
    static std::string getKeyFrom(std::string_view region);
};

} // namespace online
