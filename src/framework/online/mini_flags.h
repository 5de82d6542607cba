#pragma once

#include "base/current.h"
#include "display/texture_atlas.h"
#include "ui/list_item_data.h"

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace online {

/// A list entry with a region and its flag.
class RegionListItemData : public ui::SimpleListItemData {
public:
    RegionListItemData(std::string key, std::shared_ptr<const display::Texture> texture, const std::string& label)
        : SimpleListItemData(std::move(texture), label)
        , key_(std::move(key))
    {
    }

    const std::string& key() const { return key_; }

private:
    std::string key_;
};

/// The regions in which players live: a key of two letters, a name in the player's language, and a small flag.
class MiniFlags {
public:
    /// `flags` must outlive this object. The names are translated only once, here.
    explicit MiniFlags(const display::TextureAtlas& flags);

    static const display::TextureAtlas& TEXTURE_ATLAS_FLAG() { return current().atlas_; }
    /// The names in the player's language, in the order of the English names.
    static const std::vector<std::string>& REGION_NAMES() { return current().regionNames_; }
    /// Maps from names to keys, and from keys to list entries.
    using Keys = std::map<std::string, std::string, std::less<>>;
    using Rows = std::map<std::string, std::shared_ptr<RegionListItemData>, std::less<>>;
    static const Keys& REGION_TO_KEY_DICT() { return current().keyByRegion_; }
    static const Rows& KEY_TO_ITEMDATA_DICT() { return current().itemDataByKey_; }

    /// The picture for regions without a flag.
    static const std::shared_ptr<const display::Texture>& emptyTexture() { return current().emptyTexture_; }
    static bool hasFlag(std::string_view key) { return getTextureFrom(key) != emptyTexture(); }
    static std::shared_ptr<const display::Texture> getTextureFrom(std::string_view key);
    /// The name of the region with this key; empty for an unknown key.
    static std::string getRegionFrom(std::string_view key);
    /// The key of the region with exactly this name; empty for any other text.
    static std::string getKeyFrom(std::string_view region);

private:
    static const MiniFlags& current() { return base::Current<MiniFlags>::get("The flags of the regions are missing."); }

    const display::TextureAtlas& atlas_;
    std::shared_ptr<const display::Texture> emptyTexture_;
    Rows itemDataByKey_;
    Keys keyByRegion_;
    std::vector<std::string> regionNames_;
    base::Current<MiniFlags> current_ { *this };
};

} // namespace online
