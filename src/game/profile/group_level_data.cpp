#include "profile/group_level_data.h"

#include <algorithm>

namespace profile {

LGroupLevelData::LGroupLevelData(std::string key, int slotID, const std::vector<Child>& children, double minScore, double maxScore)
    : LBaseGroupSlotData(std::move(key), slotID, children)
    , scoreRange_(minScore, minScore, maxScore)
{
}

LLevelData& LGroupLevelData::getChild(std::string_view key)
{
    return dynamic_cast<LLevelData&>(*LBaseGroupSlotData::getChild(key));
}

save::LBaseGroupSlotData::Child LGroupLevelData::childFactory(std::string_view key)
{
    auto level = std::make_shared<LLevelData>(std::string(key));
    addChild(level);
    return level;
}

bool LGroupLevelData::getIsLocked(std::string_view key)
{
    const auto criteria = unlockedBy_.find(key);
    if (criteria == unlockedBy_.end() || criteria->second.keys.empty())
        return false;
    const auto& [keys, needs] = criteria->second;
    const auto isCompleted = [this](const std::string& key) { return getIsCompleted(key); };
    return needs == Needs::all ? !std::ranges::all_of(keys, isCompleted) : std::ranges::none_of(keys, isCompleted);
}

base::Range LGroupLevelData::getScoreRange(std::string_view key)
{
    base::Range range = scoreRange_;
    range.setValue(getChild(key).score());
    return range;
}

int LGroupLevelData::totalCompleteLevels() const
{
    return static_cast<int>(
        std::ranges::count_if(dataList(), [](const Child& level) { return dynamic_cast<const LLevelData&>(*level).isCompleted(); }));
}

LGroupLevelData& LGroupLevelData::setUnlockedBy(std::string target, std::vector<std::string> keys, Needs needs)
{
    if (!unlockedBy_.try_emplace(std::move(target), Criteria { std::move(keys), needs }).second)
        throw std::logic_error("Duplicated unlock level criteria.");
    return *this;
}

LGroupLevelData& LGroupLevelData::setNew(std::string_view key)
{
    getChild(key).setNew();
    return *this;
}

LGroupLevelData& LGroupLevelData::setUnderProgress(std::string_view key)
{
    getChild(key).setUnderProgress();
    return *this;
}

LGroupLevelData& LGroupLevelData::setComplete(std::string_view key, double score)
{
    getChild(key).setComplete(score);
    return *this;
}

} // namespace profile
