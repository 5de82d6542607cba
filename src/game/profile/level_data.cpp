/*
 * Keeps a level's progress and marks the data unsaved only when something really changes.
 * `setState` turns each step of progress into calls of the two setters; `readAmf` fills the fields
 * directly.
 */
#include "profile/level_data.h"

#include <algorithm>

namespace profile {

void LLevelData::setIsNew(bool value)
{
    if (std::exchange(isNew_, value) != value)
        setRevisionUnsaved();
}

void LLevelData::setScore(double value)
{
    if (score_ >= 0 && !std::isnan(value))
        value = std::max(value, score_);
    // NaN never equals itself, so two NaN scores need their own test.
    if (value == score_ || (std::isnan(value) && std::isnan(score_)))
        return;
    score_ = value;
    setRevisionUnsaved();
}

void LLevelData::setState(State state, std::optional<double> score)
{
    if (state == State::STATE_COMPLETED) {
        if (!score)
            throw std::logic_error("Need score.");
        setIsNew(false);
        // Restarting a completed level passes NaN, which would erase its score. Skipping it keeps,
        // say, 0.8.
        if (!isCompleted() || !std::isnan(*score))
            setScore(*score);
    } else if (state == State::STATE_RESET || !isCompleted()) {
        setIsNew(true);
        setScore(std::numeric_limits<double>::quiet_NaN());
    }
}

save::AmfObject LLevelData::toAmf() const
{
    save::AmfObject object = LBaseSlotData::toAmf();
    object.add("_isNew", { isNew_ });
    object.add("_score", { score_ });
    return object;
}

void LLevelData::readAmf(const save::AmfObject& object)
{
    LBaseSlotData::readAmf(object);
    object.read("_isNew", isNew_);
    object.read("_score", score_);
}

} // namespace profile
