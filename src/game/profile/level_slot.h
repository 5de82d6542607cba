#pragma once

#include "profile/group_level_data.h"

namespace profile {

/// The player's progress in the levels and challenges, and which of them are open to him.
///
/// The key of a level is its number, such as "5". A level that is split into parts has a key for each part, such as "7Av2"
/// and "7Bv2". The keys of challenges begin with "Chal_".
class LLevelSlot : public LGroupLevelData {
public:
    static constexpr const char* ver = "v2";
    static constexpr const char* CH_Prefix = "Chal_";
    static bool isChallenge(std::string_view levelKey) { return levelKey.starts_with(CH_Prefix); }

    explicit LLevelSlot(int slotID = 0);

    /// The slot that is saved.
    static LLevelSlot& current() { return *shared(); }
    /// The same slot, for callers that keep it. If the player deletes his progress, the kept slot still exists, but it is
    /// no longer saved.
    static std::shared_ptr<LLevelSlot> shared();

    /// Whether the knight can open the chest in the castle, which holds his other equipment.
    bool isWardrobeOpen() { return getIsCompleted("1Bv2"); }
    /// Older saves have some levels under old keys. Copies the progress from such a key to the new ones, unless the save
    /// already has the first of them.
    void adjustLevels(std::string_view oldKey, const std::vector<std::string_view>& newKeys);

    std::string_view classAliasName() const override { return "Level Slot"; }
};

} // namespace profile
