/*
 * Defines which level opens which, and builds the progress slot from that table. The constructor
 * walks through the rows once, fetching the child of each key and registering its unlocking levels
 * if it has some. `adjustLevels` works on a slot built this way and carries progress from an old
 * key over to the keys that replaced it.
 */
#include "profile/level_slot.h"

#include "centres/default_game_center_manager.h"
#include "profile/level_keys.h"

namespace profile {

namespace {

    /// A level, and the levels that unlock it. It is enough to complete one of them. If there are none, the level is open
    /// from the start.
    struct Level {
        std::string_view key;
        // The empty default lets a row such as `{ LEVEL_21 }` give only its key.
        std::vector<std::string_view> unlockedBy = {};
    };

    const std::vector<Level>& levels()
    {
        // A row names only keys of earlier rows, so no circle of levels can lock itself. Paths may
        // part and join: "1Bv2" opens both "2Av2" and "3Av2", and finishing either path, with
        // "2Bv2" or "3Bv2", opens level 4.
        static const std::vector<Level> LEVELS = {
            { "0Av2" },
            { "0Bv2", { "0Av2" } },
            { "1Av2", { "0Bv2" } },
            { "0Cv2", { "1Av2" } },
            { "1Bv2", { "0Cv2" } },
            { "2Av2", { "1Bv2" } },
            { "2Bv2", { "2Av2" } },
            { "3Av2", { "1Bv2" } },
            { "3Bv2", { "3Av2" } },
            { LEVEL_4, { "2Bv2", "3Bv2" } },
            { LEVEL_5, { LEVEL_4 } },
            { "6Av2", { LEVEL_5 } },
            { "6Bv2", { "6Av2" } },
            { "7Av2", { LEVEL_5 } },
            { "7Bv2", { "7Av2" } },
            { "8Av2", { "6Bv2", "7Bv2" } },
            { "8Bv2", { "6Bv2", "7Bv2" } },
            { LEVEL_9, { "8Av2", "8Bv2" } },
            { LEVEL_10, { LEVEL_9 } },
            { "11Av2", { LEVEL_10 } },
            { "11Bv2", { "11Av2" } },
            { "12Av2", { LEVEL_10 } },
            { "12Bv2", { "12Av2" } },
            { LEVEL_13, { "11Bv2", "12Bv2" } },
            { LEVEL_14, { LEVEL_13 } },
            { LEVEL_15, { LEVEL_14 } },
            { "16Av2", { LEVEL_15 } },
            { "16Bv2", { LEVEL_15 } },
            { LEVEL_17, { "16Av2", "16Bv2" } },
            { LEVEL_18, { LEVEL_17 } },
            { LEVEL_19, { LEVEL_18 } },
            { LEVEL_20, { LEVEL_19 } },
            { LEVEL_21 },
            { LEVEL_22 },
            { LEVEL_23 },
            { LEVEL_24 },
            { LEVEL_25 },
            { "Chal_0" },
            { "Chal_1", { "Chal_0" } },
            { "Chal_2", { "Chal_0" } },
            { "Chal_3", { "Chal_0" } },
            { "Chal_4A", { "Chal_0" } },
            { "Chal_4B", { "Chal_0" } },
            { "Chal_4C", { "Chal_0" } },
            { "Chal_5A", { "Chal_0" } },
            { "Chal_5B", { "Chal_0" } },
            { "Chal_5C", { "Chal_0" } },
            { "Chal_6", { "Chal_0" } },
            { "Chal_7", { "Chal_0" } },
            { "Chal_8", { "Chal_0" } },
        };
        return LEVELS;
    }

} // namespace

LLevelSlot::LLevelSlot(int slotID)
    : LGroupLevelData({}, slotID)
{
    for (const auto& [key, unlockedBy] : levels()) {
        getChild(key);
        if (!unlockedBy.empty())
            setUnlockedBy(std::string(key), std::vector<std::string>(unlockedBy.begin(), unlockedBy.end()));
    }
}

std::shared_ptr<LLevelSlot> LLevelSlot::shared()
{
    // The cast gives null for a slot of another type. `makeSlot` creates an `LLevelSlot` for
    // SLOT_B, which is what this expects.
    return std::dynamic_pointer_cast<LLevelSlot>(centres::DefaultGameCenterManager::CURRENT_MANAGER().getLocalSlot(SLOT_B));
}

void LLevelSlot::adjustLevels(std::string_view oldKey, const std::vector<std::string_view>& newKeys)
{
    // `newKeys` must not be empty, because `front` needs a first element.
    if (!hasChild(oldKey) || hasChild(newKeys.front()))
        return;
    const bool isCompleted = getIsCompleted(oldKey);
    const double score = getScoreRange(oldKey).value();
    const bool isNew = getIsNew(oldKey);
    for (const std::string_view key : newKeys) {
        // A completed level passes its score to every new key. If "7" is replaced by "7Av2" and
        // "7Bv2", both get the score of "7".
        if (isCompleted)
            setComplete(key, score);
        else if (isNew)
            setNew(key);
    }
}

} // namespace profile
