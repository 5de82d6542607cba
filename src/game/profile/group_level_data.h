#pragma once

#include "base/range.h"
#include "profile/level_data.h"

#include <functional>
#include <map>
#include <string>
#include <vector>

namespace profile {

/// The progress in levels, by their keys, and the conditions that unlock them. `getChild` adds a new level if
/// the key is unknown.
class LGroupLevelData : public save::LBaseGroupSlotData {
public:
    explicit LGroupLevelData(
        std::string key = {}, int slotID = UNDEFINED_SLOT_ID, const std::vector<Child>& children = {}, double minScore = 0, double maxScore = 3);

    LLevelData& getChild(std::string_view key);

    bool getIsLocked(std::string_view key);
    bool getIsNew(std::string_view key) { return getChild(key).isNew(); }
    bool getIsCompleted(std::string_view key) { return getChild(key).isCompleted(); }
    /// The score of a level, with the lowest and the highest possible score.
    base::Range getScoreRange(std::string_view key);
    int totalCompleteLevels() const;

    enum class Needs {
        any,
        all
    };
    /// Locks a level until any or all of these levels are completed. Call it at most once for each level. The
    /// condition is not saved.
    LGroupLevelData& setUnlockedBy(std::string target, std::vector<std::string> keys, Needs needs = Needs::any);

    LGroupLevelData& setNew(std::string_view key);
    LGroupLevelData& setUnderProgress(std::string_view key);
    LGroupLevelData& setComplete(std::string_view key, double score);

    std::string_view classAliasName() const override { return "LocalData Group Level Data"; }

protected:
    Child childFactory(std::string_view key) override;

private:
    struct Criteria {
        std::vector<std::string> keys;
        Needs needs;
    };
    std::map<std::string, Criteria, std::less<>> unlockedBy_;
    base::Range scoreRange_;
};

} // namespace profile
