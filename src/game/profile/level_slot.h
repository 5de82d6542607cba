#pragma once

#include "base/range.h"
#include "profile/level_data.h"

namespace profile {

/// The player's way through the levels and challenges, and which of them are open to him.
///
/// A key is the number of the level, then its branch and "v2" where levels branch: "5", "7Av2". Challenges begin with
/// "Chal_".
class LLevelSlot : public save::LBaseGroupSlotData<LLevelData> {
public:
    static constexpr const char* CH_Prefix = "Chal_";
    static constexpr double MAX_SCORE = 3; // stars

    LLevelSlot();

    /// The one that is saved.
    static LLevelSlot& current() { return *shared(); }
    /// For who goes on writing to it when the player has deleted it and begun anew.
    static std::shared_ptr<LLevelSlot> shared();

    bool getIsLocked(std::string_view key);
    bool getIsNew(std::string_view key) { return getChild(key).isNew(); }
    bool getIsCompleted(std::string_view key) { return getChild(key).isCompleted(); }
    /// In the castle stands a chest from which the knight takes other equipment.
    bool isWardrobeOpen() { return getIsCompleted("1Bv2"); }
    /// The score between 0 and the highest.
    base::Range getScoreRange(std::string_view key) { return base::Range(getChild(key).score(), 0, MAX_SCORE); }
    /// What was reached in a level that has other keys now, as long as none of them is known.
    void adjustLevels(std::string_view oldKey, const std::vector<std::string_view>& newKeys);

    void setNew(std::string_view key) { getChild(key).setNew(); }
    void setUnderProgress(std::string_view key) { getChild(key).setUnderProgress(); }
    void setComplete(std::string_view key, double score) { getChild(key).setComplete(score); }

    std::string_view classAliasName() const override { return "Level Slot"; }
};

} // namespace profile
